namespace Fennow.ContentBuilder.Art;

/// <summary>An entry of chests.json: what one kind of chest is made of.</summary>
/// <param name="Wood">Light and dark.</param>
/// <param name="Metal">Shine, body and shadow.</param>
/// <param name="Jewel">Light and dark.</param>
/// <param name="Emblem">The icon on its lock.</param>
/// <param name="Splendour">From 0 to 2: how richly it is adorned.</param>
public sealed record ChestLook(string[] Wood, string[] Metal, string[] Jewel, string Emblem, int Splendour = 0);
