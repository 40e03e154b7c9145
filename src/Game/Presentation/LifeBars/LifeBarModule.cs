using System.Collections;
using System.Numerics;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Presentation.LifeBars;

/// <summary>Makes a unit's bar once both the unit and the HUD are there, and keeps it in step with hit points, actions and statuses.</summary>
public sealed class LifeBarModule(AssetPath configPath) : BaseGameplayModule(configPath), ILifeBarModule
{
    private const float NonSelectedSize = 0.8f;

    private readonly Dictionary<EntityId, LifeBar> lifeBars = [];
    private Template? template;
    private Vector3 selectedScale;
    private EntityId pointedAt = EntityId.Invalid;
    private bool isDecided;

    public override string Id => nameof(ILifeBarModule);

    private static IGameActionModule Actions => GamePlayEngine.Module<IGameActionModule>();

    public void LifeBarSelected(EntityId entityId, bool selected)
    {
        if (lifeBars.TryGetValue(entityId, out var bar))
        {
            bar.Transform.LocalScale = selectedScale * (selected ? 1 : NonSelectedSize);
            bar.SetSelected(selected);
        }
    }

    public void EnableDamagePrevision(EntityId entityId, bool isEnable, int damage = 0)
    {
        if (lifeBars.TryGetValue(entityId, out var bar))
        {
            var health = GamePlayEngine.Module<IStatsModule>().GetStatInfo(EntityModule.GetEntity(entityId).StatsPackId, EStat.HitPoints);
            bar.EnableDamagePrevision(isEnable, damage / (float)health.Max);
        }
    }

    public void ShowNote(EntityId entityId, string text) => lifeBars.GetValueOrDefault(entityId)?.ShowNote(text);

    public EntityId UnitAt(Vector2 position)
    {
        foreach (var (id, bar) in lifeBars)
        {
            if (bar.IsSeenAt(position))
            {
                return id;
            }
        }

        return EntityId.Invalid;
    }

    /// <summary>The listeners of stats, actions and spawns end with their modules' match.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        foreach (var bar in lifeBars.Values)
        {
            bar.Object.Destroy();
        }

        lifeBars.Clear();
        (pointedAt, isDecided) = (EntityId.Invalid, false);
    }

    protected override IEnumerator Initialize_Internal()
    {
        AssetPath? path = null;
        yield return LoadConfig<LifeBarModuleConfig>(config => (path, selectedScale) = (config.LifeBarPrefab, config.LifebarScale));
        yield return LoadAsset<Template>(path, loaded => template = loaded);
        StatusModule.OnStatusAddedEvent.AddListener((_, owner) => ShowStatuses(owner));
        StatusModule.OnStatusRemovedEvent.AddListener((_, owner) => ShowStatuses(owner));
        EntityModule.SelectionChanged += (before, now) => ShowSelection([before, now]);
        GamePlayEngine.Module<IInputModule>().TileCursorMoved.AddListener(OnCursorMoved);
        BaseScriptedSequence.LastSceneBegins.AddListener(EndActions);
        GameEngine.FindModule<IUIModule>()?.OnViewReveal.AddListener(OnViewReveal);
    }

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenSpawn(piece => AddBar(EntityModule.GetEntity(piece.id)));
        EntityModule.SpawnListener.ListenDespawn((id, _) => RemoveBar(id));
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        StartCoroutine(ShowAllAfterResync());
        yield break;
    }

    private bool IsAlly(Entity unit) => unit.OwnerId == PlayerModule.LocalPlayerId;

    private void OnViewReveal(EScreen screen)
    {
        if (screen == EScreen.HudScreen && IsEnable)
        {
            EntityModule.GetEntities(static piece => piece.IsUnit).ForEach(AddBar);

            // Whoever has moved may have made room for others, or hemmed them in.
            PlayerModule.LocalController.WaitingForAction.AddListener(() => lifeBars.Keys.ToList().ForEach(ShowActions));
        }
    }

    private void AddBar(Entity unit)
    {
        if (unit.Definition is not CharacterDefinition character || lifeBars.ContainsKey(unit.Id)
            || template is null || IHud.Current is not { } hud || EntityModule.GetEntityInstance(unit.Id) is not { } instance)
        {
            return;
        }

        var bar = template.Instantiate<LifeBar>(GameEngine.Platform, hud.LifeBarContainer.Object);
        lifeBars.Add(unit.Id, bar);
        bar.Follow(instance.Visual.Transform, character.LifeBarAnchorY, character.LifeBarDisplayOffset);
        bar.SetAllegeance(IsAlly(unit));
        bar.SetLevel(unit.Level);

        var stats = GamePlayEngine.Module<IStatsModule>();
        var health = stats.GetStatInfo(unit.StatsPackId, EStat.HitPoints);
        bar.SetHealth(health.Value, health.Max);
        stats.RegisterStatModifiedEvent(unit.StatsPackId, EStat.HitPoints, (value, _, max) => lifeBars.GetValueOrDefault(unit.Id)?.SetHealth(value, max));
        stats.RegisterStatModifiedEvent(unit.StatsPackId, EStat.MoveRange, (_, _, _) => ShowActions(unit.Id));
        Actions.AddListener(unit.Id, OnActionsChanged);
        ShowStatuses(unit.Id);
        ShowSelection([unit.Id]);
    }

    private void RemoveBar(EntityId id)
    {
        if (lifeBars.Remove(id, out var bar))
        {
            Actions.RemoveListener(id, OnActionsChanged);
            bar.Object.Destroy();
        }
    }

    private void OnCursorMoved(int tile)
    {
        var before = pointedAt;
        pointedAt = GridModule.GetEntitiesOnTile(tile).FirstOrDefault(lifeBars.ContainsKey, EntityId.Invalid);
        ShowSelection([before, pointedAt]);
    }

    private void ShowSelection(ReadOnlySpan<EntityId> units)
    {
        foreach (var unit in units)
        {
            LifeBarSelected(unit, selected: unit == pointedAt || unit == EntityModule.SelectedEntityId);
        }
    }

    /// <summary>Until the next match nobody looks as if it could still act.</summary>
    private void EndActions()
    {
        isDecided = true;
        foreach (var id in lifeBars.Keys)
        {
            ShowActions(id);
        }
    }

    private void OnActionsChanged(EntityId id, EPlayerActionType available) => ShowActions(id);

    /// <summary>Only those that its statuses leave it. That any is left can be told by the unit's base, from the corner of the eye.</summary>
    private void ShowActions(EntityId id)
    {
        if (lifeBars.TryGetValue(id, out var bar))
        {
            var orders = new UnitOrders(EntityModule.GetEntity(id));
            bar.SetActionsAvailable(orders.CanMove, orders.CanCombat);
            EntityModule.GetEntityInstance(id)?.Visual.IsReady = orders.CanAct && !isDecided;
        }
    }

    /// <summary>With the actions, which a status such as a stun takes away.</summary>
    private void ShowStatuses(EntityId id)
    {
        lifeBars.GetValueOrDefault(id)?.ShowStatuses([.. StatusModule.SignsOf(EntityModule.GetEntity(id)).Select(static status => status.Data.IconId).Distinct()]);
        ShowActions(id);
    }

    /// <summary>A resynchronisation changes actions and statuses without a word, partly after this module's turn.</summary>
    private IEnumerator ShowAllAfterResync()
    {
        do
        {
            yield return null;
        }
        while (GamePlayEngine.IsResynching);

        foreach (var id in lifeBars.Keys)
        {
            ShowStatuses(id);
        }
    }
}
