using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>The hub's way to the calendar. It has a badge while a reward waits.</summary>
public sealed class DailyRewardsButton : Component
{
    public required Badge Badge { get; set; }

    public void OnDailyRewardsClick() => GameEngine.Module<IUIModule>().ShowView(EScreen.DailyRewardsPrompt, EViewLayer.Prompt);

    protected override void OnStart()
    {
        Subscribe(ShowBadge, h => DailyRewardModule.OnDataChanged += h, h => DailyRewardModule.OnDataChanged -= h);
        ShowBadge();
    }

    private void ShowBadge() => Badge.Show(GameEngine.Module<IDailyRewardModule>().HasRewardWaiting ? "!" : "");
}
