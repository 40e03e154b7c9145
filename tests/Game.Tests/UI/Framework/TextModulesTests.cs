/*
 * Checks the modules that turn tags into sprites and colours and that hand out loading tips, and
 * then the sprites that the game's settings name. The first two tests put a module with a config
 * of their own into a TestGame, while the last reads the settings of a running game.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Loading;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class TextModulesTests
{
    /// <summary>
    /// Tags match by exact case, so {coin} is left as text, and a closing [/k] without its opening
    /// stays untouched.
    /// </summary>
    [Theory]
    [InlineData("9 {Coin} or {coin}", false, "9 <sprite name=\"coin\"> or {coin}")]
    [InlineData("Deal [k]3[/k] damage", false, "Deal <color=#FFD05B>3</color> damage")]
    [InlineData("Deal [k]3[/k] damage", true, "Deal <b><color=#FFD05B>3</color></b> damage")]
    [InlineData("Deal 3[/k] damage", true, "Deal 3[/k] damage")]
    public void Tags_become_sprites_and_colours(string text, bool isBold, string expected)
    {
        using var game = new TestGame();
        var config = new TextIconModuleConfig { TextIcons = [new("{Coin}", "coin")], TextColors = [new("[k]", "[/k]", "#FFD05B")] };
        var icons = game.Add<ITextIconModule, TextIconModule>(new TextIconModule(game.Content.Add("icons", config)));
        game.Start();

        Assert.Equal(expected, icons.IconizeAndColorize(text, isBold));
        Assert.Equal(("<sprite name=\"coin\">", ""), (icons.GetIcon("{Coin}"), icons.GetIcon("{coin}")));
    }

    [Theory]
    [InlineData("a", "b", "c")]
    [InlineData]
    public void Every_tip_comes_once_before_any_comes_again(params string[] terms)
    {
        using var game = new TestGame();
        var config = new LoadingTipsModuleConfig { TipsLocId = terms };
        var tips = game.Add<ILoadingTipsModule, LoadingTipsModule>(new LoadingTipsModule(game.Content.Add("tips", config)));
        game.Start();

        for (var round = 0; round < 5; round++)
        {
            // Sorting the draws of a round leaves only its membership to compare, so the terms
            // have to be given in order: the draws c, a, b become a, b, c.
            Assert.Equal(terms, terms.Select(_ => tips.GetNextRandomTip()).Order());
        }

        // Without terms the rounds above draw nothing, so this is the draw that tests the empty
        // list.
        Assert.Equal(terms.Length == 0, tips.GetNextRandomTip() == "");
    }

    [Fact]
    public void Every_sprite_that_icons_rarities_and_times_of_day_name_is_there()
    {
        using var game = RunningGame.InMenu();
        var visuals = GameEngine.Module<IUIModule>().VisualConfig;
        object?[] entries = [.. Enum.GetValues<ERarity>().Select(visuals.GetRarityEntry), .. Enum.GetValues<EClockCycle>().Select(visuals.GetClockCycleEntry)];

        // Reflection picks up texture properties whatever their names, so one added to an entry
        // type is checked too. A null entry throws here and so fails the test.
        var sprites = entries.SelectMany(static entry => entry!.GetType().GetProperties().Select(property => property.GetValue(entry)))
            .OfType<TextureId>().Where(static id => id.IsValid).Select(static id => id.Name)
            .Concat(GameEngine.Module<ITextIconModule>().Config.TextIcons.Select(static icon => icon.SpriteName));

        Assert.All(sprites, name => Assert.True(game.Platform.Sprites.TryFind(name, out _), name));
    }
}
