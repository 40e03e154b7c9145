/*
 * Shows the story prompt and the narration from four directions, with loading tips standing in for
 * tutorial lines. Story gives the UI module a prompt with three steps, while Narration starts a
 * sequence in the narrative module and then sends it one line. Both end after fixed waits in real
 * time, which do not depend on the pace of game time, and leave their screen open.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial.Narrative;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Narrative.StoryStep;

namespace Fennow.Game.Samples;

/// <summary>The tutorial's dialogue and its narration on each side, with tips for their lines.</summary>
internal sealed class NarrativeSamples : ISampleList
{
    private const string LongTip = "LoadingTips/DayAndNight";

    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.StoryPrompt, Story),
        new ManagedSample(EScreen.NarrativePrompt, static () => Narration(ENarrativePromptDirection.Right)),
        new ManagedSample(EScreen.NarrativePrompt, static () => Narration(ENarrativePromptDirection.Left), "left"),
        new ManagedSample(EScreen.NarrativePrompt, static () => Narration(ENarrativePromptDirection.Up), "up"),
        new ManagedSample(EScreen.NarrativePrompt, static () => Narration(ENarrativePromptDirection.Down), "down"),
    ];

    private static IUIModule UI => GameEngine.Module<IUIModule>();

    private static IEnumerator Story()
    {
        // The steps carry the keys of texts, unlike Narration, which looks its texts up before
        // passing them on.
        StoryStep[] steps =
        [
            new() { StorySide = EStorySide.Vorira, Text = LongTip },
            new() { StorySide = EStorySide.Rodezuzu, Text = "LoadingTips/TwoWays" },
            new() { StorySide = EStorySide.Rivu, Text = "LoadingTips/Chests" },
        ];
        // The last argument is the action that closes the prompt. The sample does not call it
        // itself.
        UI.ShowView(EScreen.StoryPrompt, EViewLayer.Prompt, new StoryPromptControllerInfo(steps, MinDisplayTime: 0.3f, static () => UI.CloseView(EScreen.StoryPrompt)));
        yield return new WaitForSeconds(1.5f, IsRealTime: true);
    }

    private static IEnumerator Narration(ENarrativePromptDirection direction)
    {
        var (narrative, texts) = (GameEngine.Module<INarrativeModule>(), GameEngine.Platform.Texts);
        narrative.StartNarrativeSequence();
        yield return new WaitForSeconds(0.5f, IsRealTime: true);
        // The line is sent half a second after the sequence starts, and has another half second to
        // appear before the sample ends.
        narrative.DisplayNarrative(texts["Screens/LoadingScreen/tipTitle"], texts[LongTip], direction);
        yield return new WaitForSeconds(0.5f, IsRealTime: true);
    }
}
