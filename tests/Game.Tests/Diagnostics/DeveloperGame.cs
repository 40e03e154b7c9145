using Fennow.Engine.UI;
using Fennow.Game.Diagnostics;

namespace Fennow.Game.Tests.Diagnostics;

/// <summary>A <see cref="RunningGame"/> as <c>./play --dev</c> starts it, and what a developer does in its windows.</summary>
internal static class DeveloperGame
{
    public static RunningGame InMenu(bool hasOwnServices = true)
    {
        var game = new RunningGame();
        DeveloperTools.Enable(game.Platform, hasOwnServices);
        game.RunToMenu();
        return game;
    }

    public static T The<T>(this RunningGame game)
        where T : class => game.Platform.Scenes.FindAll<T>(includeInactive: true).Single();

    /// <summary>Replaces what the field holds.</summary>
    public static void WriteInto(this RunningGame game, InputField field, string text)
    {
        game.ClickAt(field.Area.Bounds.Center);
        game.Overwrite(text);
    }

    /// <summary>Opens the list, scrolls to the option and clicks it.</summary>
    public static void Choose(this RunningGame game, string dropDown, string option)
    {
        game.Click(dropDown);
        var list = game.Platform.Scenes.FindAll<DropDown>().Single(static list => list.IsOpen);
        var row = list.Object.GetInChildren<ScrollView>()!.Content!.Object.Children[list.Options.ToList().IndexOf(option)];
        list.Object.GetInChildren<ScrollView>()!.Reveal((RectTransform)row.Transform);
        game.Run(1);
        game.ClickAt(((RectTransform)row.Transform).Bounds.Center);
    }

    public static string LastLogged(this RunningGame game) => game.Log[^1].Message;
}
