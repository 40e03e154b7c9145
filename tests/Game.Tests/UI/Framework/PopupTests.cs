/*
 * Drives the game's two kinds of popup through a running menu: info popups, which InfoPopup stacks
 * and names by id, and prompts, which the screen manager shows as views. Callbacks write into one
 * list, so a test compares which actions ran, in what order and how often. Info popups can be used
 * at once, whereas prompts go through Show, which waits for the transition to end. The remaining
 * tests cover texts, languages, keys and sounds.
 */
using Fennow.Engine.Input;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class PopupTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();
    private readonly List<string> heard = [];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Info_popups_stand_on_each_other_and_each_closes_before_its_action_runs()
    {
        var waiting = InfoPopup.ShowReconnecting();
        var asking = InfoPopup.ShowLeaveGuildPopup(() => heard.Add("never"));
        InfoPopup.ShowMatchmakingTimeout(() => heard.Add("retry"), () => heard.Add("cancel"));
        // Ids rise by one with each popup shown, and an id stays good for hiding its popup while
        // others lie above it.
        Assert.Equal(waiting + 1, asking);

        // The click answers the topmost popup. Hiding the second one by id runs no callback, so
        // "never" is not heard, and hiding it again does no harm to the first, which must come
        // back into view.
        game.Click("General/Boot/retry");
        InfoPopup.HidePopup(asking);
        InfoPopup.HidePopup(asking);
        game.Run();
        Assert.True(InfoPopup.PopupDisplayed && game.Shows("Screens/PopupPrompt/MessageReconnection"));

        InfoPopup.HidePopup(waiting);
        // The text is built when the callback runs, so "False" proves that the popup had closed
        // before its action.
        InfoPopup.ShowCantPlayMessage(() => heard.Add($"still open: {InfoPopup.PopupDisplayed}"));
        game.Click("singleConfirmButton");
        Assert.Equal(["retry", "still open: False"], heard);
    }

    [Fact]
    public void An_info_popup_can_be_answered_while_a_screen_is_in_transition()
    {
        InfoPopup.ShowCantPlayMessage(() => heard.Add($"in transition: {Screens.IsTransitioning()}"));
        // Nothing waits for this transition, so the click falls into the middle of it. The
        // callback records that it was still going on.
        Screens.ShowView(EScreen.TransitionPrompt, EViewLayer.Prompt);

        game.Click("singleConfirmButton");

        Assert.Equal(["in transition: True"], heard);
    }

    [Fact]
    public void A_name_is_shown_as_the_player_wrote_it()
    {
        // The name looks like a size tag. If it were taken as markup, the tag would vanish from
        // the text or the glyphs would differ in size, so both are checked.
        InfoPopup.ShowUserNotFoundErrorPopup("<size=900>Bo");
        game.Run();

        var message = game.Platform.Scenes.FindAll<PreInitPopup>().Single().MessageTxt;
        Assert.Contains("<size=900>Bo", message.Value);
        Assert.Single(message.Placed.Glyphs.ToArray().DistinctBy(static glyph => glyph.Size));
    }

    [Fact]
    public void The_whole_catalogue_fits_its_popup_in_every_language()
    {
        var texts = game.Platform.Texts;
        // The server errors need one call for each enum value, so they are listed apart from the
        // methods found by reflection.
        var serverErrors = Enum.GetValues<EServerError>().Select(static error => (Func<int>)(() => InfoPopup.ShowServerErrorHandlingMessage(error)));
        // Picks up every public static method that returns an int id, so a new popup of that form
        // is checked without a change here. Strings get a sample name and other parameters null,
        // which means that the popups must open without callbacks.
        var others = typeof(InfoPopup).GetMethods()
            .Where(static method => method.ReturnType == typeof(int) && method is { IsStatic: true, Name: not nameof(InfoPopup.ShowServerErrorHandlingMessage) })
            .Select(static method => (Func<int>)(() => (int)method.Invoke(null, [.. method.GetParameters().Select(static parameter => parameter.ParameterType == typeof(string) ? "Maribel" : null)])!));

        foreach (var language in Texts.Languages)
        {
            texts.Language = language;
            foreach (var show in others.Concat(serverErrors))
            {
                var id = show();
                game.Run(0.3);
                Readability.Check(game.Platform.Scenes.FindAll<PreInitPopup>().Single().Object);
                // The popup has to go before the next is looked at, because Single() fails when
                // two exist.
                InfoPopup.HidePopup(id);
            }
        }
    }

    [Theory]
    [InlineData("dualConfirmButton", "yes")]
    [InlineData("dualCancelButton", "no")]
    [InlineData("closeButton", "no")]
    public void A_question_runs_the_chosen_action_once_and_then_closes(string button, string expected)
    {
        var view = Show(new DualButtonPopupPromptControllerInfo { ConfirmClickCallback = () => heard.Add("yes"), CancelClickCallback = () => heard.Add("no") });

        game.Click(button);
        // The view still exists while it closes, so a second click can reach the button. It must
        // not run the action again.
        game.Platform.Interface.Pointer.Click(view.Object.Find(button)!);
        game.RunUntil(() => !view.Exists);

        Assert.Equal([expected], heard);
    }

    /// <summary>
    /// Enter counts as "no", like Escape, so a stray key cannot confirm. Each key is typed twice,
    /// yet the answer may come only once.
    /// </summary>
    [Theory]
    [InlineData(Key.Escape, true, "no")]
    [InlineData(Key.Escape, false, "")]
    [InlineData(Key.Enter, true, "no")]
    public void Keys_alone_do_not_say_yes_to_a_question(Key key, bool allowsClose, string expected)
    {
        Show(new DualButtonPopupPromptControllerInfo { ConfirmClickCallback = () => heard.Add("yes"), CancelClickCallback = () => heard.Add("no"), AllowClose = allowsClose });

        game.Type(key);
        game.Type(key);

        Assert.Equal(expected, string.Concat(heard));
    }

    [Fact]
    public void Enter_gives_each_info_popup_its_safe_answer_and_the_focus_goes_back_to_the_one_below()
    {
        InfoPopup.ShowMatchCanceled(() => heard.Add("ok"));
        InfoPopup.ShowMatchmakingTimeout(() => heard.Add("retry"), () => heard.Add("give up"));
        InfoPopup.ShowWarningConnectionPlayMessage(() => heard.Add("risk it"), () => heard.Add("cancel"));

        // The popups answer from the top down, the last shown first. Each Enter comes after half a
        // second, when the focus has to be on the popup that is now on top.
        for (var popup = 0; popup < 3; popup++)
        {
            game.Run(0.5);
            game.Type(Key.Enter);
        }

        Assert.Equal(["cancel", "retry", "ok"], heard);
    }

    [Fact]
    public void A_notice_shows_only_what_it_was_given_and_closing_it_confirms()
    {
        // Only a title is given, so the button's own "OK" is the one other text. With a single
        // button there is nothing to cancel, and closing runs the confirm callback.
        var view = Show(new SingleButtonPopupPromptControllerInfo { Title = static _ => "Saved", ConfirmClickCallback = () => heard.Add("yes") });

        Assert.Equal(["Saved", "OK"], Readability.TextsOf(view.Object).Select(static text => text.Value));
        Assert.False(view.IconHolder!.IsActive);
        game.Click("closeButton");
        Assert.Equal(["yes"], heard);
    }

    [Fact]
    public void Open_popups_follow_a_change_of_language()
    {
        var view = Show(new DualButtonPopupPromptControllerInfo { Title = static texts => texts["Screens/ShopScreen/txtNotEnoughCoins"] });
        InfoPopup.ShowMatchCanceled(() => heard.Add("ok"));
        var popups = new[] { view.Object, game.Platform.Scenes.FindAll<PreInitPopup>().Single().Object };
        var english = popups.SelectMany(Readability.TextsOf).Select(static text => text.Value).ToList();

        game.Platform.Texts.Language = "de";

        // The count shows that texts were really found, as the next check would also pass with too
        // few. After the change "OK" may be the only text that both languages share.
        Assert.Equal(6, english.Count);
        Assert.Equal(["OK"], popups.SelectMany(Readability.TextsOf).Select(static text => text.Value).Intersect(english));
    }

    [Theory]
    [InlineData("", "SFX_Button_Confirm")]
    [InlineData("SFX_Button_Buy", "SFX_Button_Buy")]
    public void A_prompt_is_heard_coming_and_going_and_its_button_says_yes_unless_the_caller_gives_it_a_sound(string given, string expected)
    {
        Show(new SingleButtonPopupPromptControllerInfo { OverrideConfirmSound = new SoundId(given), AllowClose = false });
        game.RunUntil(() => Plays("SFX_Popup_In"));

        game.Click("singleConfirmButton");

        // Both sounds must be on sources in the same frame, so the outro may not replace the
        // button's sound.
        game.RunUntil(() => Plays(expected) && Plays("SFX_Popup_Out"));
    }

    [Fact]
    public void The_writing_prompt_tells_each_new_text_and_the_last_one_again()
    {
        Screens.ShowView(EScreen.KeyboardInputPreviewPrompt, EViewLayer.Prompt, new KeyboardInputPreviewPromptControllerInfo(heard.Add));
        game.RunUntil(() => !Screens.IsTransitioning());

        // Each input tells the whole text so far, "H" and then "Hi". Enter tells "Hi" once more
        // and closes the prompt.
        game.Do(new TextTyped("H"));
        game.Do(new TextTyped("i"));
        game.Run();
        game.Do(new KeyPressed(Key.Enter));
        game.RunUntil(() => !Screens.IsViewLoaded(EScreen.KeyboardInputPreviewPrompt));

        Assert.Equal(["H", "Hi", "Hi"], heard);
    }

    [Fact]
    public void The_tap_on_a_tab_is_heard()
    {
        game.Click("deckToggles2");

        game.RunUntil(() => Plays("SFX_Button_Tab"));
    }

    /// <summary>
    /// Matches a part of the clip's file name, regardless of case. A source without a clip does not
    /// count.
    /// </summary>
    private bool Plays(string sound) =>
        game.Platform.Sounds.Sources.Any(source => source.Clip?.File.Contains(sound, StringComparison.OrdinalIgnoreCase) == true);

    /// <summary>
    /// Waits until no screen is in transition, so that clicks and keys meet a prompt that is fully
    /// there.
    /// </summary>
    private PopupPromptView Show(PopupPromptControllerInfo info)
    {
        Screens.ShowView(EScreen.PopupPrompt, EViewLayer.Prompt, info);
        game.RunUntil(() => !Screens.IsTransitioning());
        return Screens.GetView<PopupPromptView>(EScreen.PopupPrompt)!;
    }
}
