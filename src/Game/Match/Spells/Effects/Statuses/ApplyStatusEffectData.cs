/*
 * Describes a status to be put on a unit, and holds the handler that adds it through the status
 * module. The settings also answer questions without casting: whether the receiver would resist,
 * and which lines a card shows.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <summary>Puts a status on a unit.</summary>
public sealed class ApplyStatusEffectData : SpellEffectData<ApplyStatusEffect>, IFallibleEffect
{
    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    /// <summary>Only on a unit that stands on the aimed tile.</summary>
    public bool OnlyAtCenter { get; init; }

    /// <summary>
    /// With 0 or less the handler adds nothing.
    /// </summary>
    public int StackToAdd { get; init; } = 1;

    /// <summary>
    /// Gives the status to the caster instead of the target; the card then shows no lines for it.
    /// </summary>
    public bool ApplyOnSource { get; init; }

    /// <summary>
    /// Asks about the same unit that Apply would give the status to, so both must choose the
    /// receiver alike.
    /// </summary>
    public EShortfall FindShortfall(EntityId casterId, SpellTarget target, IReadOnlyList<SpellTarget> allTargets) =>
        GamePlayEngine.Module<IStatusModule>().IsSteadyAgainst(ApplyOnSource ? casterId : target.EntityId, StatusId)
            ? EShortfall.Steady
            : EShortfall.None;

    /// <summary>A card's numbers tell what its target gets.</summary>
    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => ApplyOnSource ? [] : infos.GetStatusInfos(StatusId);
}

public sealed class ApplyStatusEffect : InstantSpellEffect<ApplyStatusEffectData>
{
    protected override void Apply(ApplyStatusEffectData data, SpellEffectArgs args)
    {
        var (tile, target) = args.Target;
        if (data.OnlyAtCenter && !(Grid.IsOnBoard(target) && Grid.GetEntityTile(target) == tile))
        {
            return;
        }

        // One request serves all stacks, as nothing in it changes between the calls.
        var request = new StatusInfoToAdd(args.Caster, data.ApplyOnSource ? args.Caster : target, data.StatusId);
        GameEngine.Platform.Log.Info($"<color=cyan>ApplyStatusEffect:</color>\n{request}\n");
        for (var i = 0; i < data.StackToAdd; i++)
        {
            GamePlayEngine.Module<IStatusModule>().AddStatus(request);
        }
    }
}
