/*
 * Exercises the developer console through its buttons and fields: the log page, the object
 * inspector, the pause and the page of miscellaneous actions. The constructor opens the console
 * with F2 in a game at the menu and clears the log, so each test begins with an empty list. The
 * tests then write to the platform's log or build scene objects and compare what the console shows
 * or changes.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Diagnostics.Console;

namespace Fennow.Game.Tests.Diagnostics;

public sealed class ConsoleTests : IDisposable
{
    private readonly RunningGame game = DeveloperGame.InMenu();

    public ConsoleTests()
    {
        game.ExpectsErrors = true;
        game.Type(Key.F2);
        game.Click("Clear");
    }

    private Log Log => game.Platform.Log;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_log_is_filtered_copied_and_kept_to_its_newest_entries()
    {
        Log.Info("#info");
        Log.Warning("#warning");
        Log.Error("#error");
        Log.Exception(new InvalidOperationException("#exception"));

        // An exception is listed under All but not under Errors. The leading # tells the entries
        // of this test from the other texts on the screen, and sorting makes the comparison
        // independent of their places.
        foreach (var (filter, shown) in new[] { ("Errors", "#error"), ("Warnings", "#warning"), ("Normals", "#info"), ("All", "#error #exception #info #warning") })
        {
            game.Click(filter);
            Assert.Equal(shown, string.Join(' ', game.Texts.Where(static text => text[0] == '#').Order()));
        }

        game.Click("Edit");
        game.Click("Copy");
        Assert.StartsWith($"#info\n   at {typeof(ConsoleTests).FullName}.", game.Platform.Device.Clipboard.Text);

        // With an error of its own an entry needs no look at the stack, which takes long in a test.
        var thrown = Assert.Throws<FormatException>(static () => int.Parse("x"));
        // Writes as many entries as the page keeps, which pushes out the ones from before. The
        // oldest left is therefore #0, and #4999 is in view at the bottom.
        for (var i = 0; i < LogPage.MostEntries; i++)
        {
            Log.Exception(thrown, $"#{i}");
        }

        game.Click("View");
        game.Click("Bottom");
        Assert.Equal("#0", game.The<LogPage>().Shown.First().Message);
        Assert.Contains("#4999", game.Texts);
    }

    [Fact]
    public void A_mail_goes_to_one_plain_address_and_not_twice_at_once()
    {
        // On a thread of its own: a mail has no room for all the calls that lead to a test.
        var logging = new Thread(() => Log.Info("a & b"));
        logging.Start();
        // The entry must be in the log before the mail is put together.
        logging.Join();
        var email = game.The<LogPage>().Email;

        game.WriteInto(email, "a@example.org?attach=secret");
        game.Click("Send email");
        Assert.Empty(game.OpenedAddresses);

        // Keeps the refused try apart from the next one, since a click straight after another
        // opens nothing, as the pair below shows.
        game.Run(2);
        game.WriteInto(email, "dev+log@example.org");
        game.Click("Normals");
        game.Click("Send email");
        game.Click("Send email");

        var link = Assert.Single(game.OpenedAddresses).AbsoluteUri;
        // The plus sign of the address is escaped. So is the ampersand of the message below, which
        // would otherwise start a new field of the link.
        Assert.StartsWith("mailto:dev%2Blog@example.org?subject=AppDebug%20-%20Fennow&body=DeviceModel%3A%20", link);
        Assert.Contains("-%0Aa%20%26%20b%0A", link);
    }

    [Fact]
    public void A_pause_ends_at_the_speed_at_which_it_began()
    {
        // A speed other than the usual 1 shows that Unpause restores the earlier value and does
        // not just set 1.
        game.Platform.Clock.TimeScale = 2;

        game.Click("Pause");
        Assert.Equal(0, game.Platform.Clock.TimeScale);
        game.Click("Unpause");

        Assert.Equal(2, game.Platform.Clock.TimeScale);
    }

    [Fact]
    public void An_object_is_found_below_its_root_and_held_where_the_fields_say()
    {
        var root = game.Platform.Scenes.Active!.Create("Cart");
        var wheel = game.Platform.Scenes.Active.Create("Wheel");
        wheel.SetParent(root);
        root.Transform.Position = new Vector3(10, 0, 0);
        (wheel.Transform.LocalPosition, wheel.Transform.LocalRotation) = (new Vector3(1, 2, 3), Rotations.FromDegrees(new Vector3(20, -110, 30)));

        game.Click("GameObjects");
        // A row is labelled with the object's name and its number of children.
        game.Click("Cart:1");
        game.Click("Wheel:0");
        var details = game.The<TransformInspector>();
        // The fields begin with the position in the world: the root's 10 plus the local 1 gives
        // 11.
        Assert.Equal(["11.00", "2.00", "3.00", "20.00", "-110.00", "30.00"], details.PositionField.Axes.Concat(details.EulerField.Axes).Select(static axis => axis.Value));

        game.Click("localPosButton");
        // The field now means the local position, so 5 puts the wheel at 10 + 5 = 15 in the world.
        game.WriteInto(details.PositionField.Axes[0], "5");
        Assert.Equal(new Vector3(15, 2, 3), wheel.Transform.Position);
        // Text that is no number leaves x at 5 but turns y, and z after it, into 0.
        game.WriteInto(details.PositionField.Axes[1], "up");
        Assert.Equal(new Vector3(5, 0, 0), wheel.Transform.LocalPosition);

        game.Click("Cart:1");
        game.Click("Deactivate Recursively");
        Assert.False(root.IsActiveSelf || wheel.IsActiveSelf);
        // The wheel goes with its parent, and the inspector has to hide once the object it shows
        // is gone.
        root.Destroy();
        game.Run(1);
        Assert.False(details.Object.IsActive);
    }

    [Fact]
    public void The_last_page_clears_what_the_machine_keeps_and_loads_scenes()
    {
        game.Platform.Preferences.Set("key", 1);
        Directory.CreateDirectory(AssetBundlePlugin.CacheDirectory);
        // Kept for comparison: the reloaded scene has the same name but must be another object.
        var menu = game.Platform.Scenes.Active;

        foreach (var button in (string[])["Miscs", "Delete PlayerPrefs", "Clear App Cache", "Show Stats", "Reload Current Scene"])
        {
            game.Click(button);
        }

        game.Run(2);
        Assert.False(game.Platform.Preferences.Has("key") || Directory.Exists(AssetBundlePlugin.CacheDirectory));
        Assert.True(game.Platform.Scenes.Active is { Name: "mainmenu" } reloaded && reloaded != menu);

        game.WriteInto(game.The<MiscPage>().SceneNumber, "1");
        game.Click("loadByNumberButton");
        game.RunUntil(() => game.Platform.Scenes.Active?.Name == "3dheroscreen");
        game.Click("X");
        // The frame rate was switched on before two scenes were loaded and stays on view after the
        // console is closed.
        Assert.Contains(game.Texts, static text => text.StartsWith("FPS: 6", StringComparison.Ordinal));
    }
}
