/*
 * Shows or hides one trap through the trap module, with the direction set by the data.
 */
using Fennow.Game.Match.Entities.Traps;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Changes only what this client draws.</summary>
public sealed class RevealTrapsEffect : InstantSpellEffect<RevealTrapsEffectData>
{
    /// <summary>
    /// The trap is the target's own entity, so one run handles one trap and several need a target
    /// each.
    /// </summary>
    protected override void Apply(RevealTrapsEffectData data, SpellEffectArgs args)
    {
        var traps = GamePlayEngine.Module<ITrapModule>();
        if (data.HideTraps)
        {
            traps.HideTrap(args.Target.EntityId);
        }
        else
        {
            traps.ShowTrap(args.Target.EntityId);
        }
    }
}
