/*
 * Covers the longer texts a player reads: how they are cut into chunks, how they scroll, what the
 * news say under different settings, and whether the credits are complete. The cutting is tried on
 * plain strings, the credits on built content without a menu, and the rest in a running game.
 * Expected words come from the terms, the settings of the case or the credits file.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Fennow.Engine.Input;
using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Game.Core;
using Fennow.Game.Samples;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.UI.Framework.Reading;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Notices;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.UI.Hub;

public sealed class NoticeTests
{
    /// <summary>
    /// Newlines count: 3 + 1 + 0 + 1 + 4 makes 9. Three paragraphs of 3000 make 9002, cut into 3000
    /// and 6002, so the newline at the cut goes with the second chunk and nothing is lost. As 6002
    /// and 12000 show, 5000 is no upper limit for a chunk.
    /// </summary>
    [Theory]
    [InlineData(new[] { 3, 0, 4 }, new[] { 9 })]
    [InlineData(new[] { 3000, 3000, 3000 }, new[] { 3000, 6002 })]
    [InlineData(new[] { 12000 }, new[] { 12000 })]
    public void A_long_text_is_cut_between_its_paragraphs_only(int[] lines, int[] chunks)
    {
        var text = string.Join('\n', lines.Select(static length => new string('x', length)));

        Assert.Equal(chunks, ScrollingText.SpliceText(text, 5000).Select(static chunk => chunk.Length));
    }

    [Theory]
    [InlineData("wheel")]
    [InlineData("drag")]
    [InlineData(nameof(Key.Down))]
    [InlineData(nameof(Key.PageDown))]
    [InlineData(nameof(Key.End))]
    public void The_longest_text_scrolls_to_its_last_line_and_back(string way)
    {
        using var game = RunningGame.InMenu();
        game.Platform.Texts.Language = "de";
        game.Await(ManagedScreenSamples.Open(EScreen.SupportPrompt));
        var page = game.Platform.Scenes.FindAll<ScrollingText>().Single();
        var (texts, middle) = (Readability.TextsOf(page.Object), page.Area.Bounds.Center);
        // Both corners must lie within the page, so a text that is half cut off does not count.
        bool IsInSight(Text text) => page.Area.Contains(text.Area.Bounds.Min) && page.Area.Contains(text.Area.Bounds.Max);
        // A drag moves the pointer 200 from the middle and lets go there, and the first move of
        // the next turn brings it back. Other ways are names of keys.
        InputEvent[] inputs = way switch
        {
            "wheel" => [new PointerMoved(middle), new WheelTurned(-Vector2.UnitY)],
            "drag" => [new PointerMoved(middle), new PointerPressed(middle), new PointerMoved(middle + new Vector2(0, 200)), new PointerReleased(middle + new Vector2(0, 200))],
            _ => [new KeyPressed(Enum.Parse<Key>(way))],
        };
        // Without this, a text that fits the page would pass with no scrolling at all.
        Assert.False(IsInSight(texts[^1]));

        // Each way gets the same 25 turns, 5 seconds in all. End has to stay at the end when
        // pressed again.
        for (var turn = 0; turn < 25; turn++)
        {
            Array.ForEach(inputs, input => game.Do(input));
            game.Run(0.2);
        }

        Assert.Equal((game.Platform.Texts["Faq/controls/answer"], true), (texts[^1].Value, IsInSight(texts[^1])));
        game.Type(Key.Home);
        game.Run(1);
        Assert.True(IsInSight(texts[0]));
    }

    [Theory]
    [InlineData("{}", "WELCOME, VIPWEEK", "Saturday, Sunday")]
    [InlineData("""{"doubleCoins": {"weekdays": ["Friday"]}, "shop": {"codes": [{"code": "SECRET"}, {"code": "PARTY", "isInNews": true}]}}""", " PARTY", " Friday")]
    [InlineData("""{"doubleCoins": {"weekdays": []}, "shop": {"codes": []}}""", null, null)]
    public void The_news_tell_the_codes_and_the_days_of_double_gold_of_their_host(string settings, string? codes, string? days)
    {
        using var game = RunningGame.InMenu(settings);

        game.Click("Screens/MainHubScreen/news");
        game.Settle();

        var words = Screens.GetView<NewsFeedPromptView>(EScreen.NewsFeedPrompt)!.Words();
        // The headings decide the case with null, where the two checks below have nothing to look
        // for.
        Assert.Equal((codes is not null, days is not null), (words.Contains("A gift for each code"), words.Contains("Double gold")));
        // The colour tag would stand between a code and the space expected before it.
        Assert.Contains($"{codes}", words.Replace("<color=#A9E2FF>", "", StringComparison.Ordinal));
        Assert.Contains($"{days}", words);
        game.Type(Key.Escape);
        game.RunUntil(() => !Screens.IsViewLoaded(EScreen.NewsFeedPrompt));
    }

    [Fact]
    public void The_credits_in_the_game_name_every_library_and_source_of_the_credits_file()
    {
        using var game = TestGame.WithBuiltContent();
        var named = Regex.Matches(File.ReadAllText(Path.Combine(Installation.Root, "CREDITS.md")), @"(?<=\*\*)\w[^*]*(?=\*\*)|(?<=<https://)[^>]+");

        // A check of all items passes on an empty list, so a pattern that finds nothing has to
        // fail here.
        Assert.NotEmpty(named);
        foreach (var language in Texts.Languages)
        {
            game.Platform.Texts.Language = language;
            Assert.All(named, name => Assert.Contains(name.Value, game.Platform.Texts["General/Credits/txtGeneral"]));
        }
    }
}
