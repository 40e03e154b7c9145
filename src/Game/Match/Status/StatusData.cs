using System.Text.Json.Serialization;
using Fennow.Engine.Localisation;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status;

/// <summary>The settings of a status: how it looks, how long it lasts and how it gets on with others.</summary>
public sealed class StatusData
{
    [JsonPropertyName("statusDataId")]
    public StatusDataId Id { get; init; } = StatusDataId.Invalid;

    /// <summary>Statuses of one group stack or replace each other; the invalid group does neither.</summary>
    public StatusGroupId StatusGroupId { get; init; } = StatusGroupId.Invalid;

    /// <summary>The term of the name that rises over the owner; empty for none.</summary>
    [Term]
    public string Title { get; init; } = "";

    /// <summary>The term of the line by which the unit's tooltip explains it.</summary>
    [Term]
    public string Description { get; init; } = "";

    /// <summary>It makes its difference in the turns of the owner's opponent, so the tooltip counts those.</summary>
    public bool ActsInOpponentTurns { get; init; }

    public FloatingTextType TitleType { get; init; }

    /// <summary>Shown on the owner's life bar, when there is one.</summary>
    public TextureId IconId { get; init; } = TextureId.Invalid;

    public bool ShowForLocalPlayerOnly { get; init; }

    public EStatusCategory Category { get; init; }

    public int Priority { get; init; }

    /// <summary>A repeated application adds a stack; this needs a group.</summary>
    public bool Stackable { get; init; }

    public int StartingStack { get; init; } = 1;

    /// <summary>-1 for any number.</summary>
    public int MaxStack { get; init; } = -1;

    public bool HasDuration { get; init; }

    public bool AddApplyTurnToDuration { get; init; }

    public EStatusConflictResolution ConflictResolution { get; init; }

    [JsonPropertyName("duration")]
    public int AuthoredDuration { get; init; }

    /// <summary>The turns that a new status lasts, those of both players counted.</summary>
    [JsonIgnore]
    public int Duration => AuthoredDuration + (AddApplyTurnToDuration ? 1 : 0);

    /// <summary>Nothing asks for it: whatever takes all statuses takes this one too.</summary>
    public bool Dispellable { get; init; }

    public override string ToString() =>
        $"statusDataId: {Id}, statusGroupId: {StatusGroupId}, titleType: {TitleType}, category: {Category}";
}
