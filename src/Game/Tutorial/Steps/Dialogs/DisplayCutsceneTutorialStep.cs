/*
 * Loads the film's template, waits for the load, then instantiates it and starts playback, so a
 * lesson that has to wait for the end needs a later step that listens for the event.
 */
using System.Collections;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial.Video;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>Starts the film and ends; the film tells of its own end with <see cref="ETutorialEvent.VideoCompleted"/>.</summary>
public sealed class DisplayCutsceneTutorialStep : BaseTutorialStep
{
    public required AssetPath VideoPath { get; init; }

    protected override IEnumerator PlayStep_internal()
    {
        var request = GameEngine.AssetBundleModule.GetAsset<Template>(VideoPath);
        yield return request;
        // Without an asset the step throws, with the load's own error as the inner exception.
        var film = request.Asset ?? throw new InvalidOperationException($"There is no film at {VideoPath}.", request.Error);
        film.Instantiate<TutorialVideo>(GameEngine.Platform).PlayVideo(request);
    }
}
