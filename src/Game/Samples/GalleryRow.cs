using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Samples;

/// <summary>A row of the gallery's long list.</summary>
public sealed class GalleryRow : Component, ILoopCell
{
    public required Text Rank { get; set; }

    public required Text Player { get; set; }

    public required Text Trophies { get; set; }

    public void ScrollCellContent(object data) => (Rank.Value, Player.Value, Trophies.Value) = (Entry)data;

    public void ScrollCellReturn()
    {
    }

    /// <summary>What one row says, written out beforehand so that scrolling allocates nothing.</summary>
    public sealed record Entry(string Rank, string Player, string Trophies);
}
