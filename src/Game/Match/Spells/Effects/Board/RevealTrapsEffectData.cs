/*
 * Switches the drawing of a trap on or off. The data holds only the direction, and the effect
 * passes the target's entity to the trap module after logging the players, the caster and the
 * targets.
 */
using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Traps;

namespace Fennow.Game.Match.Spells.Effects.Board;

/// <summary>Shows the enemy's traps, or hides them again.</summary>
public sealed class RevealTrapsEffectData : SpellEffectData<RevealTrapsEffect>
{
    /// <summary>
    /// False by default, so an effect without this setting shows the trap.
    /// </summary>
    public bool HideTraps { get; init; }
}

/// <summary>Changes only what this client draws.</summary>
public sealed class RevealTrapsEffect : InstantSpellEffect<RevealTrapsEffectData>
{
    protected override void Apply(RevealTrapsEffectData data, SpellEffectArgs args)
    {
        var (players, traps) = (GamePlayEngine.Module<IPlayerModule>(), GamePlayEngine.Module<ITrapModule>());
        GameEngine.Platform.Log.Info(
            $"<color=cyan>RevealTrapEffect</color>{(data.HideTraps ? " hideTraps" : "")}\nplayer: {players.LocalPlayerId}, opponent: {players.RemotePlayerId}\n"
            + $"casterId: {args.Caster}, caster.ownerId: {OwnerOf(args.Caster)}, tile {TileOf(args.Caster)}\n");
        // The possible targets are only logged; the call below acts on the single target of this
        // run.
        GameEngine.Platform.Log.Info($"args.Target\n{args.Target}\nargs.PossibleTargets\n{args.PossibleTargets.Print(showLineNumbers: true)}");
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
