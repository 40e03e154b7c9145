using System.Collections;
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.LifeBars;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Services.Settings;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Input;

/// <inheritdoc cref="IInputModule"/>
public sealed class InputModule(AssetPath configPath) : BaseGameplayModule(configPath), IInternalInputModule
{
    private const int NoTile = Grid.OffBoard;

    /// <summary>So far towards the middle of the tile behind a figure lie its body and its face; beyond are hats, ears and horns.</summary>
    private const float EndOfFace = 0.85f;

    private readonly Dictionary<InputTriggerId, IInputTrigger> triggerById = new(InputTriggerId.InstanceIdEqualityComparer);
    private readonly List<IInputTrigger> disabledTriggers = [];
    private InputModuleConfig config = new();
    private EInputMode activeMode = EInputMode.Default;
    private int forcedTile = NoTile;
    private EntityId forcedEntity = EntityId.Invalid;

    public UEventHandler<PointerEvent> BoardBeginDrag { get; } = new();

    public UEventHandler<PointerEvent> BoardDrag { get; } = new();

    public UEventHandler<PointerEvent> BoardEndDrag { get; } = new();

    public UEventHandler<PointerEvent, int> TilePointerClick { get; } = new();

    public UEventHandler<PointerEvent, EntityInstance> UnitPointerClick { get; } = new();

    public UEventHandler<int> TileCursorMoved { get; } = new();

    public UEventHandler BackPressed { get; } = new();

    public override string Id => nameof(IInputModule);

    public override long InitTimeout => -1;

    public IBoardChoice? Choice { get; set; }

    // The lessons of the first match force one tap for each order.
    public bool IsOneClickInput =>
        GamePlayEngine.Battle.Type == EBattleType.Tutorial || (config.IsOneClickInput && !GameEngine.Module<ISettingModule>().TileConfirmationSetting);

    public int ForcedTile => forcedEntity.IsValid && GridModule.IsOnBoard(forcedEntity) ? GridModule.GetEntityTile(forcedEntity) : forcedTile;

    public float TimeSelectionTimer => config.TileSelectionTimer;

    public bool AnyInput => !InfoPopup.PopupDisplayed
        && (Input.Touches.Count > 0 || Input.IsHeld(PointerButton.Left) || Input.IsHeld(Key.Enter) || AnyInputDown);

    public bool AnyInputDown => !InfoPopup.PopupDisplayed && (Input.IsPressed(PointerButton.Left) || Input.IsPressed(Key.Enter));

    public bool AnyInputUp => !InfoPopup.PopupDisplayed
        && (Input.IsReleased(PointerButton.Left) || Input.Touches is [{ Phase: TouchPhase.Ended }] || Input.IsReleased(Key.Enter));

    private static InputState Input => GameEngine.Platform.Input;

    public void SetInputMode(EInputMode mode)
    {
        activeMode = mode;
        foreach (var trigger in triggerById.Values.Except(disabledTriggers))
        {
            ApplyMode(trigger);
        }
    }

    public void ToggleForceTileSelection(bool enabled, int tile) => forcedTile = enabled ? tile : NoTile;

    public void ToggleForceUnitSelection(bool enabled, EntityId entity) => forcedEntity = enabled ? entity : EntityId.Invalid;

    public void SetInputOnInstance(InputTriggerId id, bool enable)
    {
        if (enable)
        {
            disabledTriggers.Remove(triggerById[id]);
        }
        else
        {
            disabledTriggers.Add(triggerById[id]);
        }

        SetInputMode(activeMode);
    }

    public void Register(IInputTrigger inputTrigger)
    {
        triggerById.Add(inputTrigger.Id, inputTrigger);
        ApplyMode(inputTrigger);
    }

    public void Unregister(IInputTrigger inputTrigger)
    {
        triggerById.Remove(inputTrigger.Id);
        disabledTriggers.RemoveAll(trigger => trigger == inputTrigger);
    }

    public void ReportCursor(int tile) => TileCursorMoved.Invoke(tile);

    public void ReportBack() => BackPressed.Invoke();

    public int TileMeantBy(Vector2 position, WorldHit hit) => FigureAt(position, hit) is { } figure
        ? TileBehind(figure, hit.Point) ?? GridModule.WorldToIndex(figure.Transform.Position)
        : GridModule.WorldToIndex(hit.Point);

    public EntityInstance? UnitOn(int tile) => GridModule.GetEntitiesOnTile(tile)
        .Select(EntityModule.GetEntityInstance)
        .FirstOrDefault(static piece => piece?.Visual.Get<InputTrigger>() is { IsEnabled: true });

    public override void Dispose()
    {
        triggerById.Clear();
        disabledTriggers.Clear();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<InputModuleConfig>(asset => config = asset);

    /// <summary>The figure that was hit, unless it hides another one whose life bar is seen there.</summary>
    private EntityVisual? FigureAt(Vector2 position, WorldHit hit) =>
        hit.Target.GetInParents<EntityVisual>() is not { } figure ? null
        : GameEngine.Platform.World.MainCamera is { IsUnderWay: true } ? figure
        : EntityModule.GetEntityInstance(GamePlayEngine.Module<ILifeBarModule>().UnitAt(position))?.Visual ?? figure;

    private void ApplyMode(IInputTrigger trigger)
    {
        TriggerCallback[] drags =
        [
            new(PointerEventKind.DragBegin, pointer => BoardBeginDrag.Invoke(pointer)),
            new(PointerEventKind.Drag, pointer => BoardDrag.Invoke(pointer)),
            new(PointerEventKind.DragEnd, pointer => BoardEndDrag.Invoke(pointer)),
        ];
        TriggerCallback[] callbacks = (activeMode, trigger.Group) switch
        {
            (EInputMode.None, _) or (EInputMode.BoardOnly, ETriggerGroup.Units) or (_, ETriggerGroup.None) => [],
            (not EInputMode.Default, ETriggerGroup.Board) => drags,
            _ => [.. drags, new(PointerEventKind.Click, OnTap)],
        };
        trigger.SetEnable(callbacks.Length > 0);
        trigger.SetEnableTriggerTypes(callbacks);
    }

    private void OnTap(PointerEvent pointer)
    {
        if (pointer is not { IsDragging: false, Target: { } target, WorldPoint: { } point })
        {
            return;
        }

        var hit = new WorldHit(target, point);
        var tile = TileMeantBy(pointer.Position, hit);
        var unit = FigureMeantBy(pointer.Position, hit) ?? (activeMode == EInputMode.Default || (activeMode == EInputMode.Tutorial && forcedEntity.IsValid) ? UnitOn(tile) : null);
        if (unit is not null)
        {
            if (activeMode != EInputMode.Tutorial || UseUpForced(NoTile, unit.Id))
            {
                UnitPointerClick.Invoke(pointer, unit);
            }
        }
        else if (activeMode switch { EInputMode.BoardOnly => AcceptForcedTileOrAny(tile), EInputMode.Tutorial => UseUpForced(tile, EntityId.Invalid), _ => true })
        {
            TilePointerClick.Invoke(pointer, tile);
        }
    }

    private EntityInstance? FigureMeantBy(Vector2 position, WorldHit hit) =>
        FigureAt(position, hit) is { } figure && TileBehind(figure, hit.Point) is null ? figure.Instance : null;

    /// <summary>The tile that a point of a figure hides, where that wins over the figure.</summary>
    private int? TileBehind(EntityVisual figure, Vector3 point)
    {
        if (Choice is not { } choice
            || choice.AcceptsUnit(figure.Instance.Id)
            || GameEngine.Platform.World.MainCamera?.Eye is not { } eye
            || new Ray(eye, Vector3.Normalize(point - eye)).Meet(new Plane(Vector3.UnitY, -GridModule.IndexToWorld(0).Y)) is not { } ground)
        {
            return null;
        }

        var (tile, place) = (GridModule.WorldToIndex(ground), figure.Transform.Position);
        if (!(UnitOn(tile) is { } hidden ? choice.AcceptsUnit(hidden.Id) : choice.AcceptsTile(tile)))
        {
            return null;
        }

        var way = GridModule.IndexToWorld(tile) - place;
        return Vector3.Dot(ground - place, way) > EndOfFace * way.LengthSquared() ? tile : null;
    }

    private bool AcceptForcedTileOrAny(int tile)
    {
        if (forcedTile != NoTile && tile != forcedTile)
        {
            return false;
        }

        GameEngine.Platform.Log.Info($"Tile = {tile} Vec2 = {GridModule.IndexToGrid(tile)}");
        return true;
    }

    /// <summary>Only the forced tile or unit counts, and that once.</summary>
    private bool UseUpForced(int tile, EntityId unit)
    {
        if ((tile, unit) != (forcedTile, forcedEntity))
        {
            return false;
        }

        (forcedTile, forcedEntity) = (NoTile, EntityId.Invalid);
        return true;
    }
}
