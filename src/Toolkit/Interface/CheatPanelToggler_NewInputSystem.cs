using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Diagnostics.Cheats;

namespace Fennow.Toolkit.Interface;

/// <summary>Opens and closes the cheat panel with a key of the template's choice.</summary>
public sealed class CheatPanelToggler_NewInputSystem : Component, IUpdated
{
    public Key Key { get; set; } = Key.F1;

    public void Update()
    {
        if (Platform.Input.IsPressed(Key))
        {
            GameEngine.Module<ICheatModule>().ToggleCheatPanel();
        }
    }
}
