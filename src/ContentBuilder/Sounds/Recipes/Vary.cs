/*
 * Plain data: three doubles with defaults, compared by value.
 */
namespace Fennow.ContentBuilder.Sounds.Recipes;

internal sealed record Vary(double Pitch = 0.4, double Gain = 1, double Time = 0.004);
