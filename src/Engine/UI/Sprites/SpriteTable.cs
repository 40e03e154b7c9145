using System.Diagnostics.CodeAnalysis;

namespace Fennow.Engine.UI.Sprites;

/// <summary>
/// Every sprite by its name: frames ("panel", "press"), icons with their tint ("crossed-swords@gold"), and by what they
/// stand for ("spells/FireBall", "currencies/SoftCurrency"). Widgets measure with it, the window draws with it.
/// </summary>
public sealed class SpriteTable
{
    private readonly Dictionary<string, Sprite> sprites = [];
    private readonly Dictionary<int, Sprite> numbered = [];

    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    /// <summary>The sprites that texts may name by a number.</summary>
    public IReadOnlyDictionary<int, Sprite> Numbered => numbered;

    public void Add(Sprite sprite) => sprites.Add(sprite.Name, sprite);

    /// <summary>Gives a sprite another name, under which it is found as well.</summary>
    public void AddName(string name, string of) => sprites.Add(name, sprites[of]);

    public void AddNumber(int number, string of) => numbered.Add(number, sprites[of]);

    public bool TryFind(string name, [NotNullWhen(true)] out Sprite? sprite) => sprites.TryGetValue(name, out sprite);
}
