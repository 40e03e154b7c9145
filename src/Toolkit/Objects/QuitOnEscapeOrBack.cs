using Fennow.Engine.Input;
using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Objects;

/// <summary>Ends the program at once when Escape is pressed. The game's own scenes ask first, and so do without it.</summary>
public sealed class QuitOnEscapeOrBack : Component, IUpdated
{
    public void Update()
    {
        if (Platform.Input.IsPressed(Key.Escape))
        {
            Platform.Application.Quit();
        }
    }
}
