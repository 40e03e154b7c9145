/*
 * Follows the launcher from the title screen to the main menu and makes it fail at each stage on
 * the way. The proxy between game and services cuts the connection or answers single routes, and
 * the tests then look for the text shown and click Retry. Publish makes the services offer
 * downloadable content, and Damage spoils what was downloaded. Smaller tests call the parts
 * directly: the check for plain addresses, the merging of build and server settings, the progress
 * text and the popup.
 */
using System.Text;
using System.Text.RegularExpressions;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.Backend;
using Fennow.Game.Content;
using Fennow.Game.Content.Bundles;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Settings;
using Fennow.Game.StartUp;
using Fennow.Game.StartUp.Launcher;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Tests.StartUp;

public class LauncherTests
{
    private const string Retry = "General/Boot/retry";

    [Fact]
    public void A_start_leads_from_the_title_screen_to_the_menu_and_the_bar_grows_until_it_is_full()
    {
        // Made without InMenu, the game is still at the title screen, so the whole launch can be
        // watched.
        using var game = new RunningGame();
        var bar = game.Platform.Scenes.FindAll<LaunchProgress>().Single().ProgressBar;
        List<float> fractions = [];

        // The condition doubles as a probe that notes the bar at each check. IsInitialized is
        // asked first because the module can only be reached after it.
        game.RunUntil(() =>
        {
            fractions.Add(bar.Value);
            return GameEngine.IsInitialized && GameEngine.Module<IUIModule>().IsViewRevealed(EScreen.TransitionPrompt);
        });
        game.RunToMenu();

        // The list equals its sorted self only if the bar never went back; standing still is
        // allowed.
        Assert.Equal(fractions.Order(), fractions);
        Assert.Equal(1, fractions[^1]);
        Assert.Equal("mainmenu", game.Platform.Scenes.Active?.Name);
        Assert.Empty(game.Platform.Scenes.FindAll<AppLauncher>());
        Assert.Contains(game.Platform.Scenes.Lasting.Roots, root => root.Tag == "UI Camera");
        Assert.NotNull(game.Platform.World.Backdrop);
        Assert.Equal(game.Proxy.Root.Replace("http", "ws") + RootPath.Realtime, ServiceAddresses.Current.GameServer);
    }

    [Fact]
    public void Whatever_fails_on_the_way_the_player_can_try_again()
    {
        using var game = new RunningGame("""{"content": {"serve": true}}""") { ExpectsErrors = true };
        Publish(game);

        game.Proxy.Cut();
        Expect("waiting_on_connection_text");
        Expect("waiting_on_connection_failed_text");
        game.Click(Retry);
        Expect("waiting_on_connection_text");

        // No click is needed here: the launch is waiting for a connection and goes on by itself
        // until the next route fails.
        FailOnly(RootPath.Versions);
        Expect("error_connect_server_title");

        FailOnly("version_data");
        game.Click(Retry);
        Expect("error_download_title");

        // The size is known now, and the player agrees, but the files are refused.
        FailOnly("manifest");
        game.Click(Retry);
        Expect("popup_assetbundle_title");
        Assert.Contains(game.Texts, text => Regex.IsMatch(text, @"\b\d+mb\b"));
        game.Click("General/Boot/popup_assetbundle_confirm");
        Expect("error_download_title");

        // Without a connection there is nothing to press: the download goes on by itself, without asking again.
        game.Proxy.Cut();
        // Gives the game time to notice the cut before the retry, so that it shows the missing
        // connection and not a failed download.
        game.Run(seconds: 5);
        game.Click(Retry);
        Expect("error_download_no_internet_title");
        Assert.False(game.Shows(Retry));

        // This mends the connection too, so the download finishes unasked and the account request
        // is the next to fail.
        FailOnly("/account/api");
        Expect("error_init_title");
        game.Proxy.Mend();
        game.Click(Retry);
        game.RunToMenu();

        // All content is in the cache now.
        game.ExpectsErrors = false;
        // Errors are no longer expected and the manifest is refused, so the restart succeeds only
        // if the cached files are used.
        FailOnly("manifest");
        game.Restart();

        void Expect(string term) => game.RunUntil(() => game.Shows("General/Boot/" + term), term);

        void FailOnly(string route)
        {
            // Mending first also lifts the answer set for the route before; otherwise the launch
            // would stop there again.
            game.Proxy.Mend();
            game.Proxy.Answer(route, 503);
        }
    }

    [Fact]
    public void Who_had_to_try_again_is_not_asked_about_twice_after_a_sleep()
    {
        const string Chests = "GET /inventory/api/chest/status";
        using var game = new RunningGame { ExpectsErrors = true };
        game.Proxy.Answer(Chests, 503);
        game.RunUntil(() => game.Shows("General/Boot/error_init_title"));
        game.Proxy.Mend();
        game.Click(Retry);
        game.RunToMenu();
        // The failed start and the retry have both asked by now, so only requests after this count
        // matter.
        var asked = game.Proxy.Requests.Count(Chests.Equals);

        game.Sleep(TimeSpan.FromHours(1));
        game.Run(seconds: 1);

        // Something left over from the failed start would ask as well and make it two more.
        Assert.Equal(asked + 1, game.Proxy.Requests.Count(Chests.Equals));
    }

    /// <summary>
    /// The last column is the address that is reported, or null if there is none. A root with http
    /// allows plain addresses, as the second row shows. With an https root the first http or ws
    /// address is returned just as it was written, even with a leading space or in capitals, while
    /// a value without a scheme passes.
    /// </summary>
    [Theory]
    [InlineData("https://host", "https://host", "wss://host", "wss://host", "__streamingassets__", null)]
    [InlineData("http://host", "http://host", "ws://host", "ws://host", "http://host", null)]
    [InlineData("https://host", " HTTP://host", "wss://host", "wss://host", "https://host", " HTTP://host")]
    [InlineData("https://host", "https://host", "ws://pushes", "wss://host", "https://host", "ws://pushes")]
    [InlineData("https://host", "https://host", "wss://host", "ws://rooms", "https://host", "ws://rooms")]
    [InlineData("https://host", "https://host", "wss://host", "wss://host", "http://content", "http://content")]
    public void An_encrypted_root_may_name_no_plain_address(string root, string requests, string pushes, string rooms, string content, string? plain) =>
        Assert.Equal(plain, PlainAddress.Find(root, new UserAgentCallback
        {
            serviceVersion = [new() { httpUrl = requests, tcpUrl = pushes }],
            environmentGameServerUrl = rooms,
            environmentBucket = content,
        }));

    [Fact]
    public void The_screens_that_the_player_sees_are_those_that_the_server_has_packed()
    {
        using var game = new RunningGame("""{"content": {"serve": true}}""");
        // The shipped title screen lacks this text, so seeing it proves that the downloaded
        // screens are in use.
        Publish(game, ("parts/Title.xml", """<Text value="A new season"/>"""));

        game.Click("General/Boot/popup_assetbundle_confirm");
        game.RunUntil(() => game.Shows("A new season"));
        game.RunToMenu();
    }

    [Theory]
    [InlineData("manifest")]
    [InlineData("config")]
    public void Content_that_is_damaged_after_its_download_is_fetched_again_at_a_retry(string bundle)
    {
        using var game = new RunningGame("""{"content": {"serve": true}}""") { ExpectsErrors = true };
        Publish(game);
        game.Click("General/Boot/popup_assetbundle_confirm");
        game.RunToMenu();
        // The file keeps its length and only its bytes are wrong, so the damage shows up no
        // earlier than when the content is used.
        Damage(bundle, cutOff: 0);

        // The start is meant to stop at an error, so it must not wait for the menu.
        game.Restart(toMenu: false);
        game.RunUntil(() => game.Shows("General/Boot/error_init_title"));
        game.Click(Retry);
        game.RunToMenu();
    }

    [Fact]
    public void Content_that_was_cut_short_after_its_download_is_fetched_again_unasked()
    {
        using var game = new RunningGame("""{"content": {"serve": true}}""");
        Publish(game);
        game.Click("General/Boot/popup_assetbundle_confirm");
        game.RunToMenu();
        // One byte less is enough for the length to give the damage away, so the file is replaced
        // before it is used.
        Damage("config", cutOff: 1);

        // Reaching the menu without a click or an expected error is the check itself.
        game.Restart();
    }

    [Theory]
    [InlineData("version_data")]
    [InlineData("screens")]
    public void A_game_that_lacks_content_of_its_own_names_the_file_and_starts_once_that_is_back(string lacking)
    {
        using var game = new RunningGame { ExpectsErrors = true };
        // The test works on a copy, because the built content is shared with the other tests.
        var copy = Path.Combine(game.Services.Folder, "copy");
        var folder = Directory.CreateDirectory(ShippedContent.FolderIn(copy)).FullName;
        foreach (var file in Directory.GetFiles(ShippedContent.FolderIn(Installation.BuiltContent)))
        {
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        }

        // The file is set aside next to the copied folder, not in it, where the game might still
        // find it. Single fails if the prefix fits more than one file.
        var (lost, kept) = (Directory.GetFiles(folder, lacking + "*").Single(), Path.Combine(copy, "kept"));
        File.Move(lost, kept);
        // The bundled content is addressed relative to the built folder and with forward slashes,
        // so the copy is named by a path that leads there from it.
        var environment = Path.GetRelativePath(Installation.BuiltContent, Path.Combine(copy, ShippedContent.Environment)).Replace('\\', '/');
        game.Proxy.Answer(RootPath.Versions, 200, $$"""{"environmentBucket": "__streamingassets__", "environmentBucketEnvironment": "{{environment}}"}""");

        game.RunUntil(() => game.Shows("General/Boot/error_incomplete_text"));
        Assert.True(game.Shows(Path.GetFileName(lost)));
        File.Move(kept, lost);
        game.Click(Retry);

        // This text comes after the content check, so there is no need to go on to the menu.
        game.RunUntil(() => game.Shows("General/Boot/initialize_engine"));
    }

    [Fact]
    public void A_main_menu_that_does_not_load_is_no_arrival()
    {
        using var game = new RunningGame { ExpectsErrors = true };
        // The handler throws as soon as a scene is loaded, which makes the launch fail at the main
        // menu.
        game.Platform.Scenes.Loaded += Fail;
        game.RunUntil(() => game.Shows("General/Boot/error_init_title"));

        game.Platform.Scenes.Loaded -= Fail;
        game.ExpectsErrors = false;
        game.Click(Retry);
        game.RunToMenu();

        Assert.Equal("mainmenu", game.Platform.Scenes.Active?.Name);
        // The retry must not add a second copy of the objects that outlive a scene change.
        Assert.Distinct(game.Platform.Scenes.Lasting.Roots.Select(root => root.Name));

        static void Fail(Scene scene) => throw new IOException($"{scene.Name} is damaged.");
    }

    [Theory]
    [InlineData("", "quit", true)]
    [InlineData("https://store.example/fennow", "error_must_update_button", false)]
    public void A_version_that_is_too_old_only_leads_to_the_store_or_says_whom_to_ask(string storePage, string button, bool endsProgram)
    {
        using var game = new RunningGame("""{"host": {"minClientVersion": "999.0"}}""");
        WebAddresses.Current.StorePage = storePage;

        game.Click("General/Boot/" + button);
        game.Run(seconds: 10);

        // The store button stays after its click, so the player cannot get past it; the other one
        // quits the program.
        Assert.Equal(!endsProgram, game.Shows("General/Boot/" + button));
        Assert.Equal(endsProgram, game.Platform.Application.IsQuitting);
        // Joined together, no opened address equals the missing store page and a single one equals
        // the given page, so one line serves both rows.
        Assert.Equal(storePage, string.Concat(game.OpenedAddresses));
        // The launch must stop at the version answer and ask for nothing further. Distinct allows
        // for repeated requests.
        Assert.Equal(["GET /connectivity", "GET /versions"], game.Proxy.Requests.Distinct());
    }

    [Fact]
    public void A_service_of_a_newer_version_is_skipped()
    {
        using var game = new RunningGame { ExpectsErrors = true };
        // The unknown service stands first, so shop is only read if the launch passes over weather
        // instead of giving up.
        game.Proxy.Answer(RootPath.Versions, 200, """
            {"environmentBucket": "__streamingassets__", "serviceVersion": [{"serviceName": "weather"}, {"serviceName": "shop", "httpUrl": "there"}]}
            """);

        game.RunUntil(() => game.Log.Any(entry => entry.Message.Contains("\"weather\"")));

        Assert.Equal("there/api", EndPoints.Get(ERestServiceType.shop, EEndointType.Http));
    }

    /// <summary>
    /// A key with nothing after the equals sign counts as not set, so the answer holds. The chat id
    /// has no line in the build info and comes from the answer in each row.
    /// </summary>
    [Theory]
    [InlineData("", "answered")]
    [InlineData("custom_ab_source=\nenvironment=\ngame_server=\ngame_app_id=", "answered")]
    [InlineData("custom_ab_source=own\nenvironment=own\ngame_server=own\ngame_app_id=own", "own")]
    public void What_the_build_says_holds_against_the_version_answer(string lines, string holds)
    {
        var answer = new UserAgentCallback { environmentChatAppId = "chat" };
        answer.environmentBucket = answer.environmentBucketEnvironment = answer.environmentGameServerUrl = answer.environmentGameServerAppId = "answered";

        var addresses = ServiceAddresses.From(new BuildInfo("useragent=Client\n" + lines), answer, "packaged");

        Assert.Equal(new ServiceAddresses(holds, holds, holds, holds, "chat"), addresses);
    }

    /// <summary>
    /// A rate of 0 is left out, but the space before it stays. The unit changes only above 1024:
    /// 1024 is still shown in b/s, 1536 / 1024 gives 1.5 Kb/s, and one byte over 1024 * 1024 gives
    /// 1.00 Mb/s.
    /// </summary>
    [Theory]
    [InlineData(0, "12.50% ")]
    [InlineData(1024, "12.50% 1024 b/s")]
    [InlineData(1536, "12.50% 1.5 Kb/s")]
    [InlineData(1024 * 1024 + 1, "12.50% 1.00 Mb/s")]
    public void Progress_is_told_with_its_rate(ulong bytesPerSecond, string text) =>
        Assert.Equal(text, LaunchProgress.Format(new Platform(new ManualClock()).Texts, "{0}%", 0.125, bytesPerSecond));

    [Fact]
    public void A_popup_that_a_handler_opens_keeps_its_button()
    {
        using var game = RunningGame.InMenu();
        var popup = PreInitManager.Popup;
        List<string> heard = [];
        // Showing the popup replaces this handler, so "replaced" must not turn up in the list.
        popup.Confirm += () => heard.Add("replaced");
        popup.ShowWaitingForConnectionFail(() =>
        {
            heard.Add("first");
            // The popup is opened again while its own click is still being handled. Cleaning up
            // after the first click must not take away the new handler or hide the button.
            popup.ShowWaitingForConnectionFail(() => heard.Add("second"));
        });

        game.Click(Retry);
        game.Click(Retry);
        game.Run();

        Assert.Equal(["first", "second"], heard);
        Assert.False(game.Shows(Retry));
    }

    /// <summary>Overwrites a downloaded bundle.</summary>
    private static void Damage(string bundle, int cutOff)
    {
        var file = Directory.GetFiles(AssetBundlePlugin.CacheDirectory, bundle + "*").Single();
        // Writes zeros in the old length less cutOff: 0 spoils only the bytes, 1 makes the file
        // too short as well.
        File.WriteAllBytes(file, new byte[new FileInfo(file).Length - cutOff]);
    }

    /// <summary>Lets the services hand out the built content, with these screens in the place of the shipped ones.</summary>
    private static void Publish(RunningGame game, params (string Entry, string Text)[] screens)
    {
        var built = ShippedContent.FolderIn(Installation.BuiltContent);
        var published = Directory.CreateDirectory(Path.Combine(game.Services.Folder, "content", ShippedContent.AnyPlatform)).FullName;
        var release = new ContentRelease(published, Installation.Version);
        // The list of files comes from the version data of the built content, so the release
        // offers the same bundles as the shipped game.
        foreach (var file in AssetBundlePlugin.GetLocalVersionData(built, Installation.Version).FilesInfo)
        {
            var source = Path.Combine(built, file.FileName);
            // Only the screens bundle is packed anew; the others are copied as they are and keep
            // their entry from the version data.
            if (file.AssetBundleName != "screens")
            {
                File.Copy(source, Path.Combine(published, file.FileName));
                release.Add(file, dependencies: []);
                continue;
            }

            using var bundle = BundleFile.Open(source);
            // The entries are read into memory first, so that a given screen replaces the one of
            // the same name and the rest stay as shipped.
            var entries = bundle.EntryNames.ToDictionary(name => name, name => bundle.Read(name)!);
            Array.ForEach(screens, screen => entries[screen.Entry] = Encoding.UTF8.GetBytes(screen.Text));
            release.Add(file.AssetBundleName, dependencies: [], entries);
        }

        // Must come last, once all bundles have been added.
        release.Complete();
    }
}
