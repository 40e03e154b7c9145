using System.Runtime.CompilerServices;

namespace Fennow.Engine;

/// <summary>
/// What a class would keep in a static field, kept once for each game of the process: <see cref="Value"/> is that of
/// the <see cref="Platform.Current"/> platform, and lives as long as it does.
/// <code>private static readonly PerGame&lt;State&gt; state = new(() => new State());</code>
/// </summary>
/// <param name="create">Gives a game its value when it first asks.</param>
public sealed class PerGame<T>(Func<T> create)
{
    public ref T Value => ref ((StrongBox<T>)Platform.Current.Cells.GetOrAdd(this, static (_, create) => new StrongBox<T>(create()), create)).Value!;
}
