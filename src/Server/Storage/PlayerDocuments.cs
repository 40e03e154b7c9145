using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Json;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Settings;

namespace Fennow.Server.Storage;

/// <summary>Reads the stored form of players.</summary>
internal sealed class PlayerDocuments(GameRules rules, ServerClock clock)
{
    private readonly CatalogueStage[] stages = rules.Catalogue.Content.campaignStages;

    /// <summary>Strict, because whatever is passed over here would be gone with the next change.</summary>
    /// <exception cref="InvalidDataException">Something in the document has no place in a player.</exception>
    public Player Read(int id, string document)
    {
        var reading = JSonConverter.Read<Player>(document);
        if (reading is not { IsFaithful: true, UnknownMembers: [], Value: { } player } || player.Id != id)
        {
            var reason = reading.Failure
                ?? reading.Misfits.Concat(reading.UnknownMembers.Select(name => $"'{name}' is not a member")).FirstOrDefault()
                ?? "It does not have this id";
            throw new InvalidDataException($"The stored player {id} cannot be read and is left as it is: {reason}");
        }

        FitToContent(player);
        return player;
    }

    /// <summary>To be called whenever a player is taken up, also one that was read before the date was put right.</summary>
    public Player Checked(Player player)
    {
        StoredMoments.Check(player, rules, clock);
        return player;
    }

    /// <summary>An update may have taken away the stage or tier that was stored or moved the tiers, or added stages behind the last one.</summary>
    private void FitToContent(Player player)
    {
        var matches = player.Matches;
        matches.Tier = TierFor(matches);
        matches.CampaignStage = NearestStage(matches.CampaignStage);
        if (matches.HasFinishedCampaign && stages.SkipWhile(known => known.stage != matches.CampaignStage).ElementAtOrDefault(1) is { } added)
        {
            (matches.CampaignStage, matches.HasFinishedCampaign) = (added.stage, false);
        }

        foreach (var chest in player.Chests.Slots.Append(player.Chests.CampaignChest))
        {
            if (chest is { tier: not GameChestStatusDto.EmptySlot })
            {
                chest.tier = NearestTier(chest.tier);
            }
        }
    }

    /// <summary>The stored one, as long as its range still holds the player's trophies.</summary>
    private int TierFor(MatchRecord matches) =>
        Array.Exists(rules.Settings.tiers, row => row.tier == matches.Tier && TierMove.Holds(row, matches.Trophies, considerDemotionBuffer: true))
            ? matches.Tier
            : TierMove.TierFor(rules.Settings.tiers, matches.Trophies, considerDemotionBuffer: false);

    private int NearestTier(int tier) => Math.Clamp(tier, 1, rules.Settings.tiers.Length);

    // Of two that are as near, the later: the earlier one has been won.
    private int NearestStage(int stage) =>
        stages.MinBy(known => (Math.Abs((long)known.stage - stage), -known.stage))!.stage;
}
