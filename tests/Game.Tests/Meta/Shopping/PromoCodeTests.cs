/*
 * Checks the promo code prompt from typing to reward: what is cleaned from a code, what the player
 * is shown for each kind of item, and how a refusal differs from a failure of the services. The
 * game starts with its own set of codes. Enter opens the prompt, types and submits without waiting
 * for the answer, so each test then waits for the text or loot it expects.
 */
using System.Text.RegularExpressions;
using Fennow.Engine.Input;
using Fennow.Game.Meta.Shop.PromoCodes;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Shopping;

public sealed class PromoCodeTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu("""
        {"shop": {"codes": [
            {"code": "WELCOME", "items": [{"type": "CHEST", "itemId": 1, "quantity": 1}]},
            {"code": "VIPWEEK", "items": [{"type": "PASS", "quantity": 7}]},
            {"code": "CARD", "items": [{"type": "CARD", "itemId": 5, "quantity": 2}]},
            {"code": "ALL", "items": [
                {"type": "SOFT_CURRENCY", "quantity": 300}, {"type": "HARD_CURRENCY", "quantity": 7}, {"type": "CARD", "itemId": 5, "quantity": 2},
                {"type": "HERO", "itemId": 2, "quantity": 1}, {"type": "SKIN", "itemId": 11, "quantity": 1}]}]}}
        """);

    private static PromoCodePromptView? Prompt => Screens.GetView<PromoCodePromptView>(EScreen.PromoCodePrompt);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_code_gives_its_reward_once()
    {
        // Lower case, outer spaces and a zero-width space inside must all be forgiven, so that
        // this still counts as WELCOME.
        Enter(" wel\u200Bcome ");
        // Enter has already submitted the code. This second key press must not send it again,
        // hence the single request expected below.
        game.Type(Key.Enter);
        game.TakeLoot();
        var gold = game.Stored.Gold;
        Assert.Equal((true, null, 1), (gold > 500, Prompt, game.Proxy.Requests.Count(static request => request.Contains("/coderedemption"))));
        game.AssertInStep();

        game.ExpectsErrors = true;
        Enter("WELCOME");
        game.RunUntil(() => game.Shows("Invalid code"));
        Assert.Equal(gold, game.Stored.Gold);
    }

    [Theory]
    [InlineData("CARD", new[] { "x 2" })]
    [InlineData("ALL", new[] { "x300", "x7", "x 2" })]
    public void A_code_without_a_chest_shows_all_that_it_gives_and_its_hero_can_be_played_at_once(string code, string[] shown)
    {
        Enter(code);

        // ALL has five items, but just the three with an amount are expected here. The space in
        // the pattern is optional because currencies read "x300" and cards "x 2"; a reward without
        // an amount would become an empty string and fail the comparison.
        Assert.Equal(shown, game.TakeLoot().Select(static reward => Regex.Match(reward, @"x ?\d+").Value));
        game.Settle();
        game.AssertInStep();
    }

    [Fact]
    public void A_pass_is_told_of_since_no_chest_shows_it()
    {
        Enter("VIPWEEK");

        game.RunUntil(() => game.Shows("The pass is yours!"));
        var pass = Assert.Single(game.Stored.Passes);
        // The quantity of a pass counts days and its times are in seconds, so 7 becomes 604,800.
        Assert.Equal(TimeSpan.FromDays(7).TotalSeconds, pass.End - pass.Start);

        game.Settle();
        game.Type(Key.Enter);
        game.Settle();
        Assert.False(game.Shows("The pass is yours!"));
    }

    [Theory]
    [InlineData(false, "Invalid code")]
    [InlineData(true, "Code not checked")]
    public void A_failure_leaves_the_prompt_open_with_its_text(bool haveServicesFailed, string told)
    {
        game.ExpectsErrors = true;
        if (haveServicesFailed)
        {
            game.Proxy.Answer("/coderedemption", 500);
        }

        Enter("NO SUCH");
        game.RunUntil(() => game.Shows(told));
        game.Click("Screens/PopupPrompt/btnOKPromoCode");

        // The typed text stays in both cases, but the field is marked as wrong only when the code
        // was really judged, not when the services failed.
        Assert.Equal(("NO SUCH", !haveServicesFailed, false), (Prompt!.PromoCode, Prompt.InputField.HasError, InfoPopup.PopupDisplayed));
    }

    private void Enter(string code)
    {
        Screens.ShowView(EScreen.PromoCodePrompt, EViewLayer.Prompt);
        // The prompt has to stand before the text is typed, or the input would not reach its
        // field.
        game.Settle();
        game.Do(new TextTyped(code));
        game.Type(Key.Enter);
    }
}
