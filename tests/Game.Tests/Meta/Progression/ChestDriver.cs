using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Progression.Chests.Opening;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

/// <summary>The two prompts of a chest in the running game, and what tests do there.</summary>
internal static class ChestDriver
{
    public static ChestOpeningPromptView? Opening => Screens.GetView<ChestOpeningPromptView>(EScreen.ChestOpeningPrompt);

    public static ChestPreviewPromptView? Preview => Screens.GetView<ChestPreviewPromptView>(EScreen.ChestPreviewPrompt);

    /// <summary>Waits for a chest to open, and taps through it up to its result.</summary>
    /// <returns>The words of each reward, once it has come to rest.</returns>
    public static List<string> GoThroughRewards(this RunningGame game, Action? tap = null)
    {
        List<string> rewards = [];
        game.RunUntil(() => Opening is { ItemCount.IsActive: true });
        while (!Opening!.ResultSection.Object.IsActive)
        {
            game.Run(2);
            rewards.Add($"{Opening.ItemCountTxt.Value}: {Opening.AnimationItemsContainer.Get<Canvas>()!.Words()}");
            (tap ?? (() => game.Type(Key.Enter)))();
            game.Run(0.6);
        }

        return rewards;
    }

    /// <summary>Taps a chest away, from its first reward to the screen behind it.</summary>
    /// <inheritdoc cref="GoThroughRewards" path="/returns"/>
    public static List<string> TakeLoot(this RunningGame game)
    {
        var rewards = game.GoThroughRewards();
        while (Opening is not null)
        {
            game.Type(Key.Enter);
            game.Run(0.3);
        }

        game.Settle();
        return rewards;
    }
}
