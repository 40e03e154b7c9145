using Fennow.Game.Core.Time;

namespace Fennow.Game.Backend.Account;

/// <summary>What this machine keeps of its player. Only <see cref="AccountModule"/> reads and writes the file.</summary>
internal sealed class AccountInfoData
{
    /// <summary>A guest's only credential.</summary>
    public string gameAccountId = "";
    public bool animateTierPromptUnlocking;
    public bool welcomePromptDisplayed;
    public long rateThisAppLastAsk = TimeUtil.Epoch;
    public bool appRated;
}
