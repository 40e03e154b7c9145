/*
 * Upgrades Sun Bolt through its details prompt and checks the copies, gold, experience preview,
 * list entry and requests sent along the way. OpenSunBolt sets up the stored card and leaves its
 * prompt open, so it comes before any press on the upgrade button. Tests that look into the
 * animation use the game's own clicks and step frames themselves, while the others use the
 * DeckDriver, which waits for rest. The cases cover a paid upgrade, a prompt closed midway, too
 * few copies, the last level and a failed answer.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.Meta.Collection.DeckBuilding.DeckDriver;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Collection.DeckBuilding;

public sealed class CardUpgradeTests : IDisposable
{
    private const int Gold = 5000;

    /// <summary>
    /// The copies are looked up by current level: index 3 holds 6, so level 3 shows "7/6" with
    /// seven copies, and level 4 shows its count out of 10. With 50 experience per level, a player
    /// at 49 rises with the upgrade while one at 0 stays at level 1.
    /// </summary>
    private readonly RunningGame game =
        RunningGame.InMenu("""{"userLevels": {"experiencePerLevel": 50}, "cardLevels": {"copies": [0, 2, 4, 6, 10, 15, 20, 30, 40, 60, 80, 100, 130, 160, 200]}}""");
    private readonly DeckDriver player;

    public CardUpgradeTests() => player = new DeckDriver(game);

    private static PlayerInfoProgressBar LevelBar => TopBar.LevelProgressBar;

    private int UpgradesSent => game.Proxy.Requests.Count(request => request.Contains("/level", StringComparison.Ordinal));

    [ParallelTheory]
    [InlineData(0, 1)]
    [InlineData(49, 2)]
    public void Copies_run_down_gold_rolls_the_preview_comes_true_and_a_double_click_pays_once(int experience, int levelAfter)
    {
        game.ReturnWith(stored => stored.Experience = experience);
        OpenSunBolt(level: 3, copies: 7);
        // Both are read before the upgrade, since afterwards the preview is hidden and the card
        // stands at another level.
        var (preview, price) = (LevelBar.LevelPreviewImage.Value, Cards.GetUpgradeCost(Cards[SunBolt])!.Value.Gold);
        Assert.True(LevelBar.LevelPreviewImage.Object.IsActive && preview > LevelBar.LevelProgressImage.Value);
        Assert.Matches(@"Damage\|\d+\|\+\d", SpellDetails.Words());

        player.Press("upgradeButton");
        // The driver's Press would wait for rest and miss the run-down. The second click, at the
        // same pointer position, is the other half of the double click.
        game.Click("dualConfirmButton");
        game.ClickAt(game.Platform.Input.PointerPosition);
        var (counts, hasRolled, fullest) = (new List<string>(), false, 0f);
        for (var frame = 0; frame < 240; frame++)
        {
            game.Run();
            counts.Add(SpellDetails.ProgressBar.ProgressTxt.Value);
            hasRolled |= TopBar.GoldAnimator.IsRolling;
            fullest = Math.Max(fullest, LevelBar.LevelProgressImage.Value);
        }

        // Distinct keeps the first sight of each text in order, so frames that repeat a count do
        // not matter but a skipped one does. Seven copies less the price of six leave one, shown
        // against the ten of level 4.
        Assert.Equal(["7/6", "6/6", "5/6", "4/6", "3/6", "2/6", "1/6", "1/10"], counts.Distinct());
        Assert.True(hasRolled);
        // Compares the highest fill seen in any frame, so it does not matter where the bar ends.
        Assert.Equal(preview, fullest, 0.01);
        Assert.Equal(($"{levelAfter}", "Level 4", 1, Gold - price), (LevelBar.LevelText.Value, SpellDetails.Card.LevelTxt.Value, UpgradesSent, game.Stored.Gold));
        Assert.False(LevelBar.LevelPreviewImage.Object.IsActive || SpellDetails.UpgradeButton.Interactable);
        game.AssertInStep();
    }

    [Fact]
    public void Closed_while_the_copies_run_down_list_badge_and_level_bar_still_show_the_new_level()
    {
        OpenSunBolt(level: 1, copies: 4);
        player.Press("upgradeButton");
        game.Click("dualConfirmButton");
        // Stops midway: the count has left "4/2" but not yet reached the end of the run-down.
        game.RunUntil(() => SpellDetails.ProgressBar.ProgressTxt.Value == "3/2");

        player.Back();
        game.Run(2);

        Assert.False(Screens.IsViewLoaded(EScreen.DeckBuildingSpellDetailsPrompt));
        // Four copies less two leave two, and level 2 asks for four, hence "2/4".
        Assert.Equal(("Level 2|2|2/4|Sun Bolt", ""), (Spells.EquippedCards[0].Words(), Tabs.SpellNotification.Words()));
        Assert.StartsWith($"{game.Stored.Experience} /", LevelBar.LevelProgressText.Value, StringComparison.Ordinal);
        Assert.False(LevelBar.LevelPreviewImage.Object.IsActive);
    }

    [Fact]
    public void Too_few_copies_only_raise_a_note_and_the_last_level_has_no_button()
    {
        OpenSunBolt(level: 3, copies: 2);
        player.Press("upgradeButton");
        // Level 3 needs six copies and two are there, so four are missing.
        Assert.True(game.Shows("Copies missing: 4"));
        Assert.False(Screens.IsViewLoaded(EScreen.PopupPrompt) || LevelBar.LevelPreviewImage.Object.IsActive);
        Assert.DoesNotContain('+', SpellDetails.Words());
        player.Back();

        // With 9999 copies, only the level can be what takes the button away.
        OpenSunBolt(GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(ERarity.Common), copies: 9999);
        Assert.Equal((false, ECardUpgradeState.Maxed, 0), (SpellDetails.UpgradeButton.Object.IsActive, SpellDetails.ProgressBar.CurrentState, UpgradesSent));
    }

    [Fact]
    public void An_empty_answer_is_a_failure_and_nothing_moves()
    {
        OpenSunBolt(level: 1, copies: 4);
        var before = SpellDetails.Words();
        game.ExpectsErrors = true;
        // Status 204 carries no content, so the request gets through but brings back no upgraded
        // card.
        game.Proxy.Answer("/level", 204);

        player.Press("upgradeButton");
        player.Press("dualConfirmButton");

        Assert.True(game.Shows("Upgrade failed"));
        game.Click("OK");
        game.Run(2);
        Assert.Equal((before, Gold, true), (SpellDetails.Words(), Inventory.SoftCurrency, SpellDetails.UpgradeButton.Interactable));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Overwrites level, copies and gold together, so a second call in the same test starts from
    /// known values. The card must already be in the stored collection.
    /// </summary>
    private void OpenSunBolt(int level, int copies)
    {
        game.Give(stored =>
        {
            var card = stored.Card(SunBolt.Number())!;
            (card.currentLevel, card.count, stored.Gold) = (level, copies, Gold);
        });
        game.Run(2);
        player.OpenTab("Spells");
        player.Press(SunBolt);
    }
}
