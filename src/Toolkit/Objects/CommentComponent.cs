using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Objects;

/// <summary>A note on an object for whoever inspects it.</summary>
public sealed class CommentComponent : Component
{
    public string Comment { get; set; } = "";
}
