using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>
/// The player's chests, as the services last said. States, times and prices are worked out here and may be asked for in
/// every frame. A slot's index counts from 0; times are seconds, and -1 once the time has come.
/// </summary>
public interface IChestModule : IBaseModule
{
    /// <summary>The time until the first of the two free chests.</summary>
    int GetFirstDaily { get; }

    int GetSecondDaily { get; }

    /// <summary>The slots, the empty ones too.</summary>
    IReadOnlyList<GameChestStatusDto> GetAllNormalChest { get; }

    IReadOnlyDictionary<ChestSubtype, ChestData> ChestsData { get; }

    /// <summary>What a video takes off a slot's timer.</summary>
    int VideoMinutes { get; }

    /// <summary>The chest that the player's gems can open.</summary>
    GemChestDto? GemChest { get; set; }

    bool HasFreeChestSlot();

    EChestState GetChestState(int index);

    /// <summary>Also -1 for a slot whose timer has not been started.</summary>
    int GetNormalChestRemainingTime(int index);

    int GetNormalChestTotalTime(int index);

    /// <summary>The shards that end the slot's running timer now.</summary>
    int GetChestPrice(int index);

    StartChestProcess StartChest(int chestToStart);

    /// <summary>Pays to end the timer. After its success the caller calls <see cref="FakeUnlockChest"/>.</summary>
    UnlockChestProcess UnlockChest(int chestToUnlock);

    /// <summary>Lets the slot read as ready without asking the services.</summary>
    void FakeUnlockChest(int index);

    /// <param name="chestToOpen"><see cref="ChestModule.NoSlot"/> for a chest that lies in none.</param>
    OpenChestProcess OpenChest(ChestSubtype chestSubtype, int chestToOpen);

    /// <summary>Replaces a slot and tells nobody.</summary>
    void UpdateChest(int chestIndex, GameChestStatusDto gameChestStatus);

    /// <summary>Puts a chest into the slot that it names, if any, and raises <see cref="ChestModule.chestUpdate"/> either way.</summary>
    void UpdateChest(GameChestStatusDto? chest);

    /// <summary>For whoever has started a timer. It changes nothing as long as a start is answered without a time.</summary>
    void ResetCurrentTime();

    /// <summary>Fetches all anew and tells nobody. A failure is recorded in <see cref="IBaseModule.InitilizationError"/>.</summary>
    FrameTask GetChest();

    /// <summary>Fetches and announces chests and inventory: what was refused may have been done on another machine.</summary>
    IEnumerator FetchAfterFailure();
}
