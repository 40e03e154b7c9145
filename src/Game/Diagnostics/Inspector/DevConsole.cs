using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Tutorial;

namespace Fennow.Game.Diagnostics.Inspector;

/// <summary>A start screen for developers, on which they can make this machine forget the tutorial and the campaign's story.</summary>
public sealed class DevConsole : Component
{
    private const int ClicksToDelete = 3;

    private Action? callback;
    private int deleteSaveClickCount;

    public required ToolWindow Window { get; set; }

    public required Button DeleteSaveGameButton { get; set; }

    public required DevConsoleServerUrl ServerUrl { get; set; }

    /// <summary>Goes on at once, as if the developer had pressed "Start".</summary>
    public void Initialize(Action onStart)
    {
        Show(onStart);
        OnStartClick();
    }

    public void Show(Action? onStart)
    {
        callback = onStart;
        ServerUrl.Init(environment: "", (address, environment) => Platform.Log.Info($"Server: \"{address}\", environment: \"{environment}\""));
        Window.Object.SetActive(true);
        Object.SurviveSceneChanges();
    }

    public void OnStartClick()
    {
        callback?.Invoke();
        Object.Destroy();
    }

    /// <summary>The account's file stays: without it the player's progress at the services would be out of reach.</summary>
    public void DeleteSaveGame()
    {
        if (++deleteSaveClickCount < ClicksToDelete)
        {
            DeleteSaveGameButton.Label?.Value = $"Delete Save Game ({deleteSaveClickCount}/{ClicksToDelete})";
        }
        else if (deleteSaveClickCount == ClicksToDelete)
        {
            var saves = GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();
            saves.DeleteFile(TutorialModule.TutorialSaveKey);
            saves.DeleteFile(CampaignModule.SaveKey);
            DeleteSaveGameButton.Label?.Value = "Save Game Deleted!";
        }
    }
}
