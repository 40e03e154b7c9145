/*
 * Exercises the prompt for choosing a username, which the constructor opens before each test. The
 * chosen list records each name the prompt hands to its callback, and Posts counts requests to the
 * username route. Together they show whether a name was refused, sent, or sent more than once.
 */
using Fennow.Engine.Input;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Meta.Social.Profile;
using Fennow.Game.Tests.Meta.Social.Clans;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Social;

public sealed class UsernameTests : IDisposable
{
    private const string Route = "/account/username";

    private readonly RunningGame game = RunningGame.InMenu();
    private readonly List<string> chosen = [];

    public UsernameTests()
    {
        Screens.ShowView(EScreen.UsernameSelectionPrompt, EViewLayer.Prompt, new UsernameSelectionPromptControllerInfo(chosen.Add));
        game.Rest();
    }

    private int Posts => game.Proxy.Requests.Count(static request => request.EndsWith(Route, StringComparison.Ordinal));

    [Fact]
    public void Each_refusal_is_explained_and_leaves_the_prompt_ready_for_another_name()
    {
        Refused("Al", "Screens/UsernameSelection/txtErrorEmpty");
        // An AI player's name counts as taken. Only names of up to 16 characters are considered,
        // so that length is not what gets it refused.
        Refused(game.Services.Host.Services.Rules.Catalogue.Content.aiNames.First(static name => name.Length <= 16), "Screens/UsernameSelection/txtErrorAlreadyTaken");
        Refused("Mr Shit", "Screens/UsernameSelection/txtErrorInappropriate");
        // The first three refusals were decided without sending anything.
        Assert.Equal(0, Posts);
        game.ExpectsErrors = true;
        Refused("Player7", "Screens/UsernameSelection/txtErrorAlreadyTaken");
        Refused("    ", "Screens/UsernameSelection/txtErrorInappropriate");
        game.Proxy.Cut();
        // The disconnection has to be noticed before the next name is tried, so that the attempt
        // really runs without a connection.
        game.WaitUntil(() => !GameEngine.Module<IChatModule>().IsConnected);
        // The popup comes only once the attempt is given up, so 10 seconds are passed first.
        Refused("Mirabel", "Screens/UsernameSelection/txtErrorUnableToValidate", afterSeconds: 10);

        Assert.Equal(("Player1001", 0), (GameEngine.Module<IAccountModule>().UserName, chosen.Count));

        void Refused(string name, string term, int afterSeconds = 0)
        {
            game.Write("inputField", name);
            game.Click("confirmButton");
            game.Pass(TimeSpan.FromSeconds(afterSeconds));
            // The popup may still be moving in, so a transition counts as well as a finished load.
            game.WaitUntil(() => Screens.IsViewLoaded(EScreen.PopupPrompt) || Screens.IsTransitioning(EScreen.PopupPrompt));
            game.Expect(term);
            game.Click("singleConfirmButton");
            game.Rest();
        }
    }

    [Fact]
    public void The_name_that_was_checked_is_sent_once_and_only_that_closes_the_prompt()
    {
        // Pressing Escape twice must leave the prompt open, or the name below could not be
        // entered.
        game.Do(new KeyPressed(Key.Escape), new KeyReleased(Key.Escape), new KeyPressed(Key.Escape), new KeyReleased(Key.Escape));
        game.Write("inputField", "Mirabel");
        // The first Enter submits "Mirabel"; the added text and second Enter follow in the same
        // batch, while that name is still being handled. The result must be the submitted name,
        // sent once, not whatever the field holds later.
        game.Do(new KeyPressed(Key.Enter), new TextTyped(" shit"), new KeyPressed(Key.Enter));
        game.WaitUntil(() => chosen.Count > 0);
        game.Rest();

        Assert.Equal(("Mirabel", "Mirabel", "Mirabel", 1), (chosen.Single(), game.Stored.Name, GameEngine.Module<IAccountModule>().UserName, Posts));
        Assert.False(game.Sees(EScreen.UsernameSelectionPrompt));
    }

    public void Dispose() => game.Dispose();
}
