/*
 * Opens the text prompt once for each group of texts, and the support prompt in several states.
 * Where opening the prompt is enough, a sample just calls the same entry point as the game. The
 * others are routines that open it, wait until it is at rest and then act on it with a key or a
 * button.
 */
using System.Collections;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Support;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Reading;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples;

/// <summary>Each text that the settings lead to, and the pages of the help form.</summary>
internal sealed class SettingsSamples : ISampleList
{
    public IEnumerable<Sample> Samples =>
    [
        Page("General/Privacy/"),
        Page("General/Terms/", "terms"),
        Page("General/FairPlay/", "fair-play"),
        Page("General/Credits/", "credits"),
        ManagedSample.By(EScreen.SupportPrompt, static () => Support.ShowDynamicForm()),
        new ManagedSample(EScreen.SupportPrompt, FaqAtItsEnd, "end"),
        ManagedSample.By(EScreen.SupportPrompt, static () => Support.ShowConversation(), "message"),
        new ManagedSample(EScreen.SupportPrompt, SavedMessage, "saved"),
    ];

    private static IHelpshiftModule Support => GameEngine.Module<IHelpshiftModule>();

    /// <summary>
    /// The state tells apart samples that share one screen; the first page goes without.
    /// </summary>
    private static ManagedSample Page(string group, string? state = null) =>
        ManagedSample.By(EScreen.SettingsPrivacyPolicyPrompt, () => SettingsPrivacyPolicyPromptController.Show(group), state);

    private static IEnumerator FaqAtItsEnd()
    {
        Support.ShowFAQs();
        yield return ManagedScreenSamples.UntilAtRest(EScreen.SupportPrompt);
        GameEngine.Platform.Input.Post(new KeyPressed(Key.End));
        // The release follows the press so that the key does not stay held for whatever comes
        // next.
        GameEngine.Platform.Input.Post(new KeyReleased(Key.End));
        yield return new WaitForSeconds(1, IsRealTime: true);
    }

    private static IEnumerator SavedMessage()
    {
        Support.ShowConversation();
        yield return ManagedScreenSamples.UntilAtRest(EScreen.SupportPrompt);
        // Fetched only after the wait, when the prompt is up. Without a view, both steps below are
        // skipped. The text goes in before the press, which saves it.
        var form = GameEngine.Module<IUIModule>().GetView<SupportPromptView>(EScreen.SupportPrompt);
        form?.MessageField.Value = "My hero is stuck behind a tree.";
        form?.OnSaveButtonClick();
    }
}
