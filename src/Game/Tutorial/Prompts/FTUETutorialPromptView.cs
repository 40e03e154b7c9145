/*
 * Loads the page templates one after another as inactive objects, then lets the player turn
 * between them. SetContent starts the load under a processing entry, which is removed when the
 * load has finished or the view is destroyed, whichever comes first. Turning goes through Display,
 * which keeps the page number, the buttons, the focus and the settling time in step.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Loads the pages, and shows one at a time.</summary>
public sealed class FTUETutorialPromptView : ScreenView
{
    private const string LoadingKey = "LoadingTutorialContent";

    /// <summary>For which a new page ignores the player: a double click turns only one.</summary>
    private const double SettlingSeconds = 0.4;

    private readonly List<IAssetRequest<Template>> requests = [];
    private readonly List<SceneObject> pages = [];
    private IProcessingModule? loading;
    private double turnableFrom;

    public event Action? QuitClicked;

    public required SceneObject Container { get; set; }

    public required SceneObject NextButton { get; set; }

    public required SceneObject QuitButton { get; set; }

    public required Text PageTxt { get; set; }

    /// <summary>From 1.</summary>
    public int CurrentPage { get; private set; } = 1;

    public void SetContent(FTUETutorialPromptControllerInfo info)
    {
        loading = GameEngine.Module<IProcessingModule>();
        loading.AddProcessing(LoadingKey);
        StartTask(Load(info.InformationData.Contents));
    }

    private bool IsSettling => Platform.Clock.RealTime < turnableFrom;

    public void OnPrevious() => Display(CurrentPage - 1);

    public void OnNext()
    {
        if (!IsSettling)
        {
            Display(CurrentPage + 1);
        }
    }

    public void OnQuit()
    {
        if (!IsSettling)
        {
            QuitClicked?.Invoke();
        }
    }

    protected override void OnDestroy_Internal()
    {
        EndLoading();
        requests.ForEach(static request => request.Unload());
    }

    private IEnumerator Load(IReadOnlyList<AssetPath> contents)
    {
        foreach (var path in contents)
        {
            var request = GameEngine.Module<IAssetBundleModule>().GetAsset<Template>(path);
            // Listed before the wait, so that a view destroyed in the middle of the load unloads
            // this request too.
            requests.Add(request);
            yield return request;
            if (request.Asset is { } template)
            {
                pages.Add(template.Instantiate(Platform, Container));
                pages[^1].SetActive(false);
            }
            else
            {
                // The battle waits behind this prompt, so it goes on without the page.
                Platform.Log.Error($"The page {path} cannot be loaded: {request.Error}");
            }
        }

        Display(CurrentPage);
        EndLoading();
    }

    private void EndLoading()
    {
        // Both the end of the load and the destruction come here; clearing the field makes the
        // later call do nothing, so the entry is removed once.
        loading?.RemoveProcessing(LoadingKey);
        loading = null;
    }

    private void Display(int page)
    {
        // With 3 pages, a request for 4 gives 3 and one for 0 gives 1. When no page has loaded,
        // Min gives at most 0 and the outer Max lifts it to 1.
        CurrentPage = Math.Max(1, Math.Min(page, pages.Count));
        turnableFrom = Platform.Clock.RealTime + SettlingSeconds;
        for (var index = 0; index < pages.Count; index++)
        {
            pages[index].SetActive(index + 1 == CurrentPage);
        }

        // Without any page 1 >= 0 holds, so the quit button still appears and the player can leave
        // the prompt.
        var isLast = CurrentPage >= pages.Count;
        PageTxt.Value = pages.Count > 1 ? $"{CurrentPage} / {pages.Count}" : "";
        NextButton.SetActive(!isLast);
        QuitButton.SetActive(isLast);
        Platform.Interface.Focus.Select(isLast ? QuitButton : NextButton);
    }
}
