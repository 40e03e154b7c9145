using Fennow.Game.Core.Time;

namespace Fennow.Game.Backend.Account;

/// <summary>What this machine keeps of its player. Only <see cref="AccountModule"/> reads and writes the file.</summary>
internal sealed class AccountInfoData
{
    /// <summary>All of them must fit into one login.</summary>
    private const int MostIds = 32;

    /// <summary>A guest's only credential.</summary>
    public string gameAccountId = "";

    /// <summary>Also those that were replaced, oldest first: a host that has lost its database may get it back.</summary>
    public List<string> keptAccountIds = [];
    public bool animateTierPromptUnlocking;
    public bool welcomePromptDisplayed;
    public long rateThisAppLastAsk = TimeUtil.Epoch;
    public bool appRated;

    /// <summary>The services take the first that they know.</summary>
    public IEnumerable<string> IdsToOffer() => keptAccountIds.Append(gameAccountId).Where(static id => !string.IsNullOrEmpty(id)).Distinct();

    /// <param name="isChosen">The player wants this account although the services know another: it is offered first from now on.</param>
    public void ReplaceId(string id, bool isChosen)
    {
        keptAccountIds = [.. (isChosen ? IdsToOffer().Prepend(id) : IdsToOffer().Append(id)).Distinct()];
        gameAccountId = id;
        if (keptAccountIds.Count > MostIds)
        {
            // The oldest and the newest are those most likely to be wanted again.
            keptAccountIds.RemoveAt(MostIds / 2);
        }
    }
}
