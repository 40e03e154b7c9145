using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Samples;

/// <summary>
/// Opens any screen of the screen manager for <c>./play --screen NAME</c>. The whole game runs for it, with a new player
/// who has arrived in the menu, so a screen finds every module and needs a line here only for its parameters.
/// </summary>
public static class ManagedScreenSamples
{
    private static readonly Dictionary<EScreen, Action> Openers = new()
    {
        [EScreen.ChestOpeningPrompt] = static () => Show(EScreen.ChestOpeningPrompt, ChestSamples.Opening()),
        [EScreen.ChestPreviewPrompt] = static () => Show(EScreen.ChestPreviewPrompt, ChestSamples.Preview()),
        [EScreen.KeyboardInputPreviewPrompt] = static () => Show(EScreen.KeyboardInputPreviewPrompt, new KeyboardInputPreviewPromptControllerInfo(static _ => { })),
        [EScreen.PopupPrompt] = static () => Show(EScreen.PopupPrompt, SamplePopup()),
        [EScreen.ProcessingModal] = static () => GameEngine.Module<IProcessingModule>().AddProcessing("Sample"),
        [EScreen.RewardedVideoModal] = static () => GameEngine.Module<IAnalyticsModule>().ShowRewardedVideo(EPlacement.DOUBLE_COINS),
        [EScreen.SelectAccountPrompt] = static () =>
            Show(EScreen.SelectAccountPrompt, new SelectAccountPromptControllerInfo("Player1042", "Maribel", AccountType.GAME, AccountType.GOOGLE)),
    };

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    /// <summary>The screens that there are, known before any game runs.</summary>
    public static IEnumerable<EScreen> Configured()
    {
        var assets = new AssetStore(new AssetReader(new Palette()), new Log());
        assets.Add(new FolderSource(Installation.AuthoredContent));
        return assets.Get<UIModuleConfig>("config/UIModuleConfig").ScreenConfigDictionary.Keys;
    }

    /// <summary>The one of them that has exactly this name.</summary>
    public static EScreen? Find(string? name) => name is null ? null : Configured().Cast<EScreen?>().FirstOrDefault(screen => $"{screen}" == name);

    /// <summary>Ends when the screen stands.</summary>
    public static IEnumerator Open(EScreen screen)
    {
        yield return UntilAtRest();
        if (!Screens.IsViewRevealed(screen))
        {
            Openers.GetValueOrDefault(screen, () => Show(screen))();
            yield return UntilAtRest();
        }

        if (!Screens.IsViewRevealed(screen))
        {
            GameEngine.Platform.Log.Error($"{screen} did not open.");
        }
    }

    private static IEnumerator UntilAtRest()
    {
        while (Screens.IsTransitioning())
        {
            yield return null;
        }
    }

    private static void Show(EScreen screen, IScreenControllerInfo? info = null) => Screens.ShowView(screen, LayerByName($"{screen}"), info);

    private static EViewLayer LayerByName(string name) =>
        name.EndsWith("Screen", StringComparison.Ordinal) ? EViewLayer.Main
        : name.EndsWith("Auxiliary", StringComparison.Ordinal) ? EViewLayer.Auxiliary
        : name.EndsWith("Modal", StringComparison.Ordinal) ? EViewLayer.Modal
        : EViewLayer.Prompt;

    private static DualButtonPopupPromptControllerInfo SamplePopup()
    {
        var texts = GameEngine.Platform.Texts;
        return new DualButtonPopupPromptControllerInfo
        {
            Title = texts["Screens/PopupPrompt/TitleNotificationPermission"],
            Message = texts["Screens/PopupPrompt/MessageNotificationPermission"],
            Confirm = texts["Screens/PopupPrompt/ButtonNotificationPermissionContinue"],
            Cancel = texts["Screens/PopupPrompt/ButtonNotificationPermissionCancel"],
            IconId = new TextureId("navigation/DailyRewards"),
        };
    }
}
