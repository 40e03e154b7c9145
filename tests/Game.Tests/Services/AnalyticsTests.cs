/*
 * Checks which analytic events are recorded, under what names and arguments, and where. Two tests
 * play a whole RunningGame, because the arguments draw on the player's level, equipment and
 * campaign stage; the other two use a bare TestGame to try the event file on its own and a module
 * that must write nothing. Recorded events are read back from disk through Tracked, one line each.
 */
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Tests.Services;

public sealed class AnalyticsTests
{
    [Fact]
    public void In_development_events_go_to_a_file_a_line_each_beginning_with_the_launch()
    {
        // Each case pairs an event with its expected line, and null means that the event must
        // leave none. Durations are rounded to whole seconds and padded to two digits: 7.4 gives
        // 07 and 123.6 gives 124.
        using var game = RunningGame.InMenu();
        (AnalyticEvent Event, string? Line)[] cases =
        [
            (new AnalyticAppLaunchEvent(7.4f), "App_Launch duration=07"),
            (new AnalyticAppLaunchEvent(123.6f), "App_Launch duration=124"),
            (new AnalyticPageViewEvent("PV_Shop"), "PV_Shop"),
            (new AnalyticPurchaseChestEvent(ChestSubtype.RARE), "Shop_Rare_Chest_Bought Tier=1 User_Level=1"),
            (new AnalyticPurchaseChestEvent(ChestSubtype.VOVAVOV), null),
            (new AnalyticConvertCurrencyEvent(500), "Shop_Converted_500 Tier=1 User_Level=1"),
            (new AnalyticTrainingForfeitEvent(ETutorialMainStep.Training_Battle_2), "Training_02_Forfeit"),
            (new AnalyticTrainingForfeitEvent(ETutorialMainStep.Clans), null),
            (new AnalyticGameEndEvent(false, "Hero", 2, 9, 1, 0, 5, 3, EBattleType.Default),
                "Game_Lost Tier=2 HeroPlayed=Hero Turns=9 SunpopFragmentCollected=1 VivariradFragmentCollected=0 CoinsCollected=5 "
                + "UserLevel=3 BattleType=Default Stage="),
            (new AnalyticPurchaseCardEvent(BackendNumbers.Card(1), isFree: true), "Shop_FreeCard_Claimed Card_Name=Cards/FireBall/name Card_Rarity=Rare"),
        ];
        // Tracked reads the file anew on each call, so this copy marks where the launch ends and
        // the cases begin.
        var atLaunch = game.Tracked;

        Array.ForEach(cases, tracked => GameEngine.Module<IAnalyticsModule>().TrackEvent(tracked.Event));

        // Only the beginning is compared, since the duration of a real launch is not known here.
        Assert.Single(atLaunch, line => line.StartsWith("App_Launch duration="));
        Assert.Equal(["Attribution_Install", "Push_Registration"], atLaunch.Where(static line => line.StartsWith("Attribution") || line.StartsWith("Push")));
        // OfType drops the two nulls, which leaves eight lines for ten cases. The whole rest of
        // the file is compared, so a line written for a null case fails the test as well.
        Assert.Equal(cases.Select(tracked => tracked.Line).OfType<string>(), game.Tracked.Skip(atLaunch.Length));
    }

    [Fact]
    public void A_full_file_of_events_makes_room_for_a_new_one()
    {
        using var game = new TestGame();
        // The folder does not exist yet, and the test writes into it before EventFile does.
        var path = Path.Combine(Directory.CreateDirectory(game.Folder).FullName, "events.jsonl");
        var file = new EventFile(game.Platform, path);
        // A file of exactly the largest size already counts as full. The first Append must set it
        // aside as ".old" before writing, and the second must add to the new file: two lines
        // there, and an old file that has not grown by a byte.
        File.WriteAllBytes(path, new byte[EventFile.LargestSize]);

        file.Append("7", "first", []);
        file.Append("7", "second", []);

        Assert.Equal(2, File.ReadAllLines(path).Length);
        Assert.Equal(EventFile.LargestSize, new FileInfo(path + ".old").Length);
    }

    [Fact]
    public void The_start_of_a_match_names_what_the_player_takes_along()
    {
        using var game = RunningGame.InMenu();
        // The stage is fetched before the event is built, because its arguments include it, here
        // as 1001.
        game.Await(GameEngine.Module<ICampaignModule>().GetCurrentCampaignStageRoutine());

        var arguments = new AnalyticGameStartEvent("Hero", 2, EBattleType.Campaign).Arguments();

        // The names are compared in order: eight fixed ones, eight spells and two hirelings
        // counted from 1, then the stage, 19 in all.
        Assert.Equal(
            [
                "Tier", "HeroPlayed", "BattleType", "UserLevel", "Day_Skin", "Night_Skin", "Active_Ability", "Passive_Ability",
                .. Enumerable.Range(1, 8).Select(static place => $"Equipped_Spell+{place}"), "Equipped_Hireling+1", "Equipped_Hireling+2", "Stage",
            ],
            arguments.Keys);
        Assert.Equal(("Skins/rodezuzuday", "Cards/MadGnome/name", "1001"), (arguments["Day_Skin"], arguments["Equipped_Hireling+1"], arguments["Stage"]));
    }

    [Fact]
    public void Outside_development_events_go_nowhere()
    {
        using var game = new TestGame();
        var analytics = game.Add<IAnalyticsModule, AnalyticsModule>(new(game.Content.Add("analytics", new AnalyticsModuleConfig { RewardedVideo = new() })));
        game.Start();

        analytics.TrackEvent(new AnalyticForfeitEvent());

        // A missing folder shows that no event file was begun, whatever its name.
        Assert.False(Directory.Exists(game.Folder));
    }
}
