using Fennow.Engine.Assets;

namespace Fennow.ContentBuilder.Definitions.Authoring;

/// <summary>Where a value was written.</summary>
/// <param name="Place">Such as <c>FireBall.spellEffects[0].damage</c>.</param>
internal sealed record Origin(string File, int Line, string Place)
{
    public Finding Fault(string problem, string remedy) => new(File, Line, Place, problem, remedy);
}
