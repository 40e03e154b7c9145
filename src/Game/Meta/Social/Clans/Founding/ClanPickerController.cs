using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Clans.Founding;

/// <summary>A prompt with a button for each choice.</summary>
public sealed class ClanPickerView : ScreenView
{
    public required SceneObject Choices { get; set; }

    public required Template ChoiceTemplate { get; set; }

    public Button AddChoice() => ChoiceTemplate.Instantiate<Button>(Platform, Choices);
}

/// <summary>Lets the player pick one entry of the clans' configuration, hands it over and closes.</summary>
public abstract class ClanPickerController : ScreenController<ClanPickerView>
{
    protected static GuildModuleConfig Config => GameEngine.Module<IGuildModule>().Config;

    /// <returns>Its button. One that is chosen already does nothing.</returns>
    protected Button Offer<T>(T choice, Action<T> picked)
    {
        var button = Screen.AddChoice();
        button.Click += () =>
        {
            if (!button.IsChosen)
            {
                picked(choice);
                CloseSelf();
            }
        };
        return button;
    }

    protected override void OnBack() => CloseSelf();
}
