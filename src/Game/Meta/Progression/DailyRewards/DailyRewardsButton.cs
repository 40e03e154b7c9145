using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>The hub's way to the calendar. It has a badge while a reward waits.</summary>
public sealed class DailyRewardsButton : Component
{
    private Action? buttonCallback;

    public required Badge Badge { get; set; }

    /// <param name="callback">Runs at a click, before the calendar opens.</param>
    public void SetButtonClickCallback(Action callback)
    {
        Platform.Log.Warning("DailyRewardsButton setting action");
        buttonCallback = callback;
    }

    public void OnDailyRewardsClick()
    {
        buttonCallback?.Invoke();
        GameEngine.Module<IUIModule>().ShowView(EScreen.DailyRewardsPrompt, EViewLayer.Prompt);
    }

    protected override void OnStart()
    {
        Subscribe(ShowBadge, DailyRewardModule.OnDataChanged);
        ShowBadge();
    }

    private void ShowBadge() => Badge.Show(GameEngine.Module<IDailyRewardModule>().HasRewardWaiting ? "!" : "");
}
