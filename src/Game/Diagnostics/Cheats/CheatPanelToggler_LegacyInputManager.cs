/*
 * Checks F1 at every update and has the cheat module toggle its panel; CheatModule adds this
 * component when the developer tools are on.
 */
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Diagnostics.Cheats;

/// <summary>Opens and closes the cheat panel with F1.</summary>
public sealed class CheatPanelToggler_LegacyInputManager : Component, IUpdated
{
    public void Update()
    {
        if (Platform.Input.IsPressed(Key.F1))
        {
            GameEngine.Module<ICheatModule>().ToggleCheatPanel();
        }
    }
}
