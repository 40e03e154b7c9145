/*
 * Adds a status to the target or the caster, one stack per call to the status module.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Status;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <inheritdoc cref="ApplyStatusEffectData"/>
public sealed class ApplyStatusEffect : InstantSpellEffect<ApplyStatusEffectData>
{
    protected override void Apply(ApplyStatusEffectData data, SpellEffectArgs args)
    {
        var (tile, target) = args.Target;
        // The board is asked first, so a tile is looked up only for a unit that is on it. The
        // target is tested even when the caster gets the status.
        if (data.OnlyAtCenter && !(Grid.IsOnBoard(target) && Grid.GetEntityTile(target) == tile))
        {
            return;
        }

        var request = new StatusInfoToAdd(args.Caster, data.ApplyOnSource ? args.Caster : target, data.StatusId);
        GameEngine.Platform.Log.Info($"<color=cyan>ApplyStatusEffect:</color>\n{request}\n");
        for (var i = 0; i < data.StackToAdd; i++)
        {
            GamePlayEngine.Module<IStatusModule>().AddStatus(request);
        }
    }
}
