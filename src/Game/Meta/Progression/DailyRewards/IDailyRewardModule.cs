using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>
/// The week of daily rewards as the services last said: each day has one for everybody and one for the holders of the
/// VIP pass. Days count from 1. Changes are told by <see cref="DailyRewardModule.OnDataChanged"/>.
/// </summary>
public interface IDailyRewardModule : IBaseModule
{
    DailyRewardModuleConfig Config { get; }

    int Today { get; }

    /// <summary>Whether something can be claimed without paying.</summary>
    bool HasRewardWaiting { get; }

    RewardDto GetReward(int day);

    RewardDto GetVipReward(int day);

    /// <summary>The shards that the day's reward costs now: none unless it was missed without the pass.</summary>
    int GetCatchUpCost(int day);

    bool IsCollected(int day);

    bool IsVipCollected(int day);

    bool IsVipAvailable(int day);

    /// <summary>Fetches the calendar anew. A failure is recorded in <see cref="IBaseModule.InitilizationError"/>.</summary>
    FrameTask GetDailyRewards();

    /// <summary>Pays what it costs without asking. The caller shows the reward, through the loot flow.</summary>
    ClaimDailyRewardProcess ClaimReward(int day);

    ClaimDailyRewardProcess ClaimVipReward(int day);
}
