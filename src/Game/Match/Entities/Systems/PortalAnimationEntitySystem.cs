/*
 * Stages the entrance of the heroes: HideHeroes switches their pieces off, and PlaySpawnAnim later
 * brings one back through an opening portal. The arrival runs as a task of its own, which the
 * caller's coroutine only watches, so the two can end at different times. Whether a piece is
 * active is the state that ties the methods together, as ToggleHeroVisual reads it to decide on
 * the greeting.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Hides the heroes at the start of a match and lets each arrive through a portal, for the introductions.</summary>
public sealed class PortalAnimationEntitySystem
{
    private static readonly VfxId localSpawnVfx = new("FX_PlayerSpawn_Blue");
    private static readonly VfxId remoteSpawnVfx = new("FX_PlayerSpawn_Red");
    private static readonly VfxArguments flash = new() { Duration = 3 };
    private static readonly WaitForSeconds afterFlash = new(1);

    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly IInputModule inputModule = GamePlayEngine.Module<IInputModule>();
    private readonly IMapModule mapModule = GamePlayEngine.Module<IMapModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly ISoundModule soundModule = GameEngine.Module<ISoundModule>();
    private readonly IVfxModule vfxModule = GameEngine.Module<IVfxModule>();

    /// <param name="portalOwner">The portal that opens is the one for which this player is heading.</param>
    /// <param name="allowSkip">Any input then ends the wait; the hero arrives all the same.</param>
    public IEnumerator PlaySpawnAnim(PlayerId heroOwner, PlayerId portalOwner, bool allowSkip)
    {
        // Started on the runner rather than yielded from here, so that leaving the loop early does
        // not stop it halfway.
        var arrival = GamePlayEngine.CoroutineRunner(Arrive(heroOwner, portalOwner));
        soundModule.PlaySound("game_portal_out");
        while (!arrival.IsOver && !(allowSkip && inputModule.AnyInput))
        {
            yield return null;
        }
    }

    public void HideHeroes()
    {
        foreach (var id in entityModule.GetEntityIds(entity => entity.Type == EEntityType.Hero))
        {
            // A hero without an instance is passed over.
            entityModule.GetEntityInstance(id)?.Visual.Object.SetActive(false);
        }
    }

    /// <summary>A hero that was hidden greets.</summary>
    public void ToggleHeroVisual(PlayerId heroOwner, bool visible)
    {
        var hero = entityModule.GetPlayerHero(heroOwner);
        var shown = entityModule.GetEntityInstance(hero.Id)?.Visual.Object;
        // Has to be asked before SetActive below, after which the piece would no longer count as
        // hidden. A hero that is already visible stays silent.
        if (visible && shown is { IsActiveSelf: false })
        {
            GameEngine.Module<ISfxModule>().RaiseEvent(VoEventId.spawnGame, hero.DefinitionId);
        }

        shown?.SetActive(visible);
    }

    private IEnumerator Arrive(PlayerId heroOwner, PlayerId portalOwner)
    {
        // The lookup goes through the opponent: with players A and B, passing A as portal owner
        // opens the portal that belongs to B.
        var portalTile = mapModule.GetPortalTileOf(playerModule.GetPlayerInfo(playerModule.OpponentId(portalOwner)));
        // The tile can hold other pieces as well, so the first one with an EntityPortal component
        // is taken. If there is none, the opening is skipped and the hero still arrives.
        if (gridModule.GetEntitiesOnTile(portalTile).Select(PortalOf).OfType<EntityPortal>().FirstOrDefault() is { } portal)
        {
            yield return portal.DisplaySpawnVfx();
        }

        soundModule.PlaySound("gameplay_HeroSpawn");
        if (entityModule.GetEntityInstance(entityModule.GetPlayerHero(heroOwner).Id) is { } hero)
        {
            ToggleHeroVisual(heroOwner, true);
            // The colour depends on who is watching: each client sees its own hero in blue and the
            // other in red.
            vfxModule.SpawnVfx(hero.Visual.Object, heroOwner == playerModule.LocalPlayerId ? localSpawnVfx : remoteSpawnVfx, flash);
        }

        // Keeps the task open a little longer, so that a caller who does not skip also waits for
        // the hero to be seen.
        yield return afterFlash;
    }

    private EntityPortal? PortalOf(EntityId id) => entityModule.GetEntityInstance(id)?.GetComponentInChildren<EntityPortal>();
}
