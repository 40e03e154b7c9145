using Fennow.Game.Match.Flow.Mana;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Damage;

/// <summary>An effect that gives or takes mana.</summary>
public abstract class ManaEffect<TData> : InstantSpellEffect<TData>
    where TData : BaseSpellEffectData
{
    /// <summary>For the owner of the unit, over which the change is shown.</summary>
    protected static void ChangeMana(EntityId unit, int change)
    {
        GamePlayEngine.Module<IManaModule>().AddMana(OwnerOf(unit), change);
        GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(unit, $"{change:+0;-0}", FloatingTextType.Mana);
    }
}
