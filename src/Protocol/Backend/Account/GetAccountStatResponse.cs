/*
 * Carries one player's profile figures as plain data. The guild name, progression and preset may
 * be null, so a reader must check them before use.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Account;

/// <summary>What a player's profile shows.</summary>
public sealed class GetAccountStatResponse
{
    public long favoriteHeroId;
    public int totalWins;
    public int totalLosses;
    public int trophies;
    public int guildIcon;

    /// <summary>None without a clan.</summary>
    public string? guildName;
    public UserProgressionDto? userProgression;
    public PresetDto? currentPreset;
}
