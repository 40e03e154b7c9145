namespace Fennow.Engine.UI;

/// <summary>One font in the list of fonts.</summary>
/// <param name="Package">Where the content builder takes it from.</param>
/// <param name="Figures">See <see cref="Font"/>.</param>
public sealed record FontEntry(string Package, int Figures = 0, string? Bold = null, string? Italic = null, string? Fallback = null);
