using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Players;
using Fennow.Server.Quests;
using Fennow.Server.Settings;

namespace Fennow.Server.Progression;

/// <summary>Turns what players learn into levels, and levels into ability orbs.</summary>
public sealed class Experience(GameRules rules, QuestTracker quests)
{
    /// <returns>The changes as the client adds them: the experience is that inside the level, so it often falls.</returns>
    public AccountDeltaDto Add(Player player, int amount)
    {
        var (level, experience, orbs) = (player.Level, player.Experience, player.Orbs);
        player.Experience += amount;
        while (rules.Tables.Chart(LevelKinds.User, player.Level + 1) is { } next && player.Experience >= next.xpRequired)
        {
            player.Experience -= next.xpRequired;
            player.Level++;
            player.Orbs += rules.Tables.Reward(LevelKinds.User, player.Level)?.abilityOrbGained ?? 0;
        }

        quests.Count(player, DailyQuestType.GAIN_XP, amount);
        return new AccountDeltaDto
        {
            levelDelta = player.Level - level,
            xpDelta = player.Experience - experience,
            orbsDelta = player.Orbs - orbs,
        };
    }
}
