namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Where a player comes upon a card that they do not own from the start.</summary>
internal sealed class Discovery
{
    /// <summary>From which the card is found in chests, deals and rewards.</summary>
    public int Tier { get; init; } = 1;
}
