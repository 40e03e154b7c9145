using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Bench;

/// <summary>Match events to bytes and back, as both ends do it for each event.</summary>
internal static class WireBench
{
    public static void Run()
    {
        Print("small event (mana)", new UpdateManaDto { args = new() { id = 7, owner = new(1) }, playerId = new(2), delta = -3 });
        Print("move of six tiles", new MoveCommandDto
        {
            args = new() { id = 8, owner = new(1) }, entityId = new(12), path = new([3, 4, 5, 12, 19, 26]),
        });
        Print("room set-up with 40 entities", new RoomSetupCommandDto
        {
            args = new() { id = 9, owner = new(254) }, tileCount = 77,
            entities = [.. Enumerable.Range(1, 40).Select(i => new Protocol.Match.State.EntityInfo { id = new(i), tiles = [(ushort)i] })],
        });
    }

    private static void Print(string name, BaseCommandDto command)
    {
        var code = GameEventCode.Get(command.GetType());
        Measure.Print(name + ", write and read", () =>
        {
            var decoded = Serializer.DeserializeCommand(code, Serializer.SerializeCommand(command));
            if (!decoded.IsValid)
            {
                throw new InvalidOperationException(decoded.Error);
            }
        });
    }
}
