using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <summary>Puts a status on a unit.</summary>
public sealed class ApplyStatusEffectData : SpellEffectData<ApplyStatusEffect>, IEssentialEffect
{
    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    /// <summary>Only on a unit that stands on the aimed tile.</summary>
    public bool OnlyAtCenter { get; init; }

    public int StackToAdd { get; init; } = 1;

    public bool ApplyOnSource { get; init; }

    /// <summary>The spell is also cast for the rest that it does, where the status is kept away.</summary>
    public bool IsExtra { get; init; }

    public EUserActionError GetRefusal(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets) =>
        !IsExtra && GamePlayEngine.Module<IStatusModule>().IsSteadyAgainst(ApplyOnSource ? casterId : target.EntityId, StatusId)
            ? EUserActionError.TargetSteady
            : EUserActionError.None;

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => infos.GetStatusInfos(StatusId);
}
