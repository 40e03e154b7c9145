using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>Which unit the player has selected, as the HUD shows it, and which one takes orders again when an action is over.</summary>
internal sealed class UnitSelection(HudEventListener hud)
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();

    /// <summary>The one that was selected before an action or a resynchronisation came in between.</summary>
    private EntityId interrupted = EntityId.Invalid;

    /// <summary>A lesson selects nothing by itself: the player is to learn it.</summary>
    public static bool IsLed => GameEngine.FindModule<IGuide>()?.IsTutorialInProgress() == true;

    public EntityId Current => entityModule.SelectedEntityId;

    public void Select(EntityId id)
    {
        var before = Current;
        if (id == before)
        {
            return;
        }

        if (before.IsValid)
        {
            hud.View?.SelectedEntityState(before, isSelected: false);
        }

        entityModule.UpdateSelectedEntity(id);
        if (id.IsValid)
        {
            hud.View?.SelectedEntityState(id, isSelected: true);
        }
    }

    public void Toggle(EntityId id) => Select(id == Current ? EntityId.Invalid : id);

    /// <summary>Lets the unit go, for <see cref="TakeInterrupted"/> to give back.</summary>
    public void Interrupt()
    {
        if (Current.IsValid && !IsLed)
        {
            interrupted = Current;
        }

        Select(EntityId.Invalid);
    }

    /// <summary>This one takes orders next, whichever was selected before.</summary>
    public void GoOnWith(EntityId id)
    {
        if (!IsLed)
        {
            interrupted = id;
        }
    }

    /// <summary>Only once; invalid for none.</summary>
    public EntityId TakeInterrupted()
    {
        var unit = interrupted;
        interrupted = EntityId.Invalid;
        return unit;
    }
}
