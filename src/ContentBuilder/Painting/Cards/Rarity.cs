using Fennow.ContentBuilder.Drawing;

namespace Fennow.ContentBuilder.Painting.Cards;

/// <summary>The metal of a rarity's card frame, from top to bottom, and the wash over the foot of its sprite.</summary>
internal sealed record Rarity(string Name, HexColor[] Rim, HexColor Wash)
{
    public static readonly Rarity[] All =
    [
        new("Undetermined", ["#B9BFD0", "#7D8499", "#4C5266", "#2F3344", "#6B7186"], "#3B4052"),
        new("Common", ["#F3EAD9", "#C9B79C", "#8F7A62", "#5D4A3C", "#AE9A80"], "#5A4638"),
        new("Rare", ["#D8F1FF", "#62B4F7", "#2A73C9", "#1A3F86", "#58A4EA"], "#17396F"),
        new("Epic", ["#FFE0FF", "#DD8CF5", "#9A45CF", "#5A2390", "#CF7BEE"], "#471A73"),
        new("Legendary", ["#FFF6C8", "#FFC34D", "#EC7B1F", "#9A3212", "#FFB03F"], "#7A2510"),
    ];
}
