/*
 * Sends the target to a portal through the board's teleport system, after checking that the tile
 * is free of units. The portal belongs to the player who owns the caster, even where the target is
 * another player's.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities.Players;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Takes the target to the portal of the caster's side at once, unless a unit stands there.</summary>
public sealed class TeleportEntityToPortalEffectData : SpellEffectData<TeleportEntityToPortalEffect>
{
    public bool TriggerOnTileEnter { get; init; } = true;
}

public sealed class TeleportEntityToPortalEffect : TimedSpellEffect<TeleportEntityToPortalEffectData>
{
    protected override IEnumerator Play(TeleportEntityToPortalEffectData data, SpellEffectArgs args)
    {
        var player = GamePlayEngine.Module<IPlayerModule>().GetPlayerInfo(OwnerOf(args.Caster));
        var portal = GamePlayEngine.Module<IMapModule>().GetPortalTileOf(player);
        // Pieces that are not units don't block the portal. The target is not left out of the
        // check, so one already standing there ends the effect too.
        foreach (var piece in Grid.GetEntitiesOnTile(portal).Select(Entities.GetEntity))
        {
            if (piece.IsUnit)
            {
                GameEngine.Platform.Log.Warning($"TeleportEntityToPortalEffect aborting teleport since portal tile already occupied by\n{piece}");
                yield break;
            }
        }

        yield return GamePlayEngine.Module<IBoardModule>().BoardSystem<TeleportEntityBoardSystem>()
            .Teleport(args.Target.EntityId, portal, data.TriggerOnTileEnter);
    }
}
