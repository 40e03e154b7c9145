/*
 * Measures each frame how far the attacking hero stands from this portal and turns that distance
 * into an animator state and a blinking speed. OnStart must run first, as it sorts the distance
 * table, sets the blinking range and picks the attacker that Update relies on. Update caches the
 * hero's visual, which WarnIfHeld reuses at the end of a turn. Show applies the result and decides
 * whether updates go on.
 */
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Lets a portal glow more strongly and blink faster as the hero who is after it comes nearer. The player's own warns when it is held.</summary>
public sealed class PortalTile : Component, IUpdated
{
    private const string StateProperty = "State";

    private PortalStateByDistance[] stateByDistances = [];
    private float minDistanceToStartBlinking;
    private PlayerId attacker;
    private EntityVisual? hero;
    private IGameFlowModule? gameFlow;

    /// <summary>Whether it is the opponent's.</summary>
    public bool IsEnemyPortal { get; set; }

    /// <summary>Has a looping state for each <see cref="EPortalState"/>; its speed is that of the blinking.</summary>
    public required Animator Animator { get; set; }

    public EPortalState State { get; private set; }

    private PortalHighlightConfig Config => field ??= Platform.Assets.Get<PortalHighlightConfig>("pieces/PortalHighlight");

    public void PlayGameOver() => Show(Config.GameOverState, closeness: 1);

    public void Update()
    {
        // The hero may come after the portal, and a resynchronisation may replace it.
        if (hero is not { Exists: true })
        {
            var entities = GamePlayEngine.Module<IEntityModule>();
            hero = entities.GetPlayerHero(attacker) is { Exists: true } found ? entities.GetEntityInstance(found.Id)?.Visual : null;
        }

        // Without a hero the distance is huge, so the state falls to Inactive and the closeness is
        // clamped to 0 in Show.
        var distance = hero is null ? float.MaxValue : Vector3.Distance(Transform.Position, hero.Transform.Position);
        Show(StateAt(distance), (minDistanceToStartBlinking - distance) / minDistanceToStartBlinking);
    }

    protected override void OnStart()
    {
        // A gallery shows portals too.
        if (Object.GetInParents<EntityVisual>() is null)
        {
            IsEnabled = false;
            return;
        }

        var players = GamePlayEngine.Module<IPlayerModule>();
        stateByDistances = [.. Config.StateByDistance.OrderBy(static row => row.Distance)];
        // The floor of 1 keeps Update from dividing by zero when the table is empty.
        minDistanceToStartBlinking = MathF.Max(1, stateByDistances.LastOrDefault()?.Distance ?? 0);
        attacker = IsEnemyPortal ? players.LocalPlayerId : players.RemotePlayerId;
        // Stays null for the enemy's portal, so only the player's own one subscribes and has
        // something to unsubscribe from.
        gameFlow = IsEnemyPortal ? null : GamePlayEngine.FindModule<IGameFlowModule>();
        gameFlow?.TurnEnd += WarnIfHeld;
    }

    protected override void OnDestroyed() => gameFlow?.TurnEnd -= WarnIfHeld;

    private void WarnIfHeld()
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        if (hero is { Exists: true } && grid.WorldToIndex(hero.Transform.Position) == grid.WorldToIndex(Transform.Position))
        {
            GameEngine.Module<ISoundModule>().PlaySound("portal_Held");
        }
    }

    private EPortalState StateAt(float distance)
    {
        // Relies on the ascending order from OnStart: with rows at 2 and 5, a distance of 3 takes
        // the row of 5, and exactly 5 is already Inactive.
        foreach (var row in stateByDistances)
        {
            if (row.Distance > distance)
            {
                return row.State;
            }
        }

        return EPortalState.Inactive;
    }

    private void Show(EPortalState state, float closeness)
    {
        // With a least speed of 1, an addition of 4 and a curve value of 0.25, the speed is 1 +
        // 0.75 * 4 = 4.
        Animator.Speed = Config.MinBlinkingSpeed + ((1 - Config.BlinkingSpeed.Evaluate(Math.Clamp(closeness, 0, 1))) * Config.MaxBlinkingSpeed);
        Animator.SetInteger(StateProperty, (int)state);
        (State, IsEnabled) = (state, state != EPortalState.State3);
    }
}
