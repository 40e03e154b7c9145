using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells;

/// <summary>What a cast would cost this caster now, after the statuses that change prices. Asking uses nothing up.</summary>
public sealed class SpellCostInfo
{
    public SpellCostInfo(EntityId casterId, SpellDefinition spellDefinition)
    {
        CasterId = casterId;
        SpellDefinition = spellDefinition;
        CostQuantity = spellDefinition.Cost.CostQuantity;
        CostType = spellDefinition.Cost.CostType;
        GamePlayEngine.Module<IStatusModule>().ApplySpellCostModifier(this);
        CostQuantity = Math.Max(0, CostQuantity);
    }

    public EntityId CasterId { get; }

    public SpellDefinition SpellDefinition { get; }

    public int CostQuantity { get; set; }

    public ESpellCostType CostType { get; set; }
}
