using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The actions left to several entities.</summary>
[MessagePackObject]
public sealed class UpdateEntityActionsDtos : BaseCommandDto
{
    [Key(1)] public EntityActionsDto[]? entries;
}
