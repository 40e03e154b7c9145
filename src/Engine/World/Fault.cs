namespace Fennow.Engine.World;

/// <summary>Something wrong in a figure or a scene, at a place such as <c>parts[3].bone</c>.</summary>
internal sealed record Fault(string Place, string Problem, string Remedy)
{
    public static Fault? Unless(bool isRight, string place, string problem, string remedy) => isRight ? null : new Fault(place, problem, remedy);
}
