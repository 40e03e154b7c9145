/*
 * Pins the MessagePack bytes of the match records and how the Serializer treats input that is
 * broken, shorter or longer than expected. Hand-written bytes fix the format, and the records of
 * SampleRecords show that each type survives the round trip. Errors are expected as values, not as
 * exceptions. Write and Read call the generic Serializer methods by reflection, because the types
 * are known only at run time.
 */
using System.Reflection;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Protocol.Tests.Match;

public class SerializerTests
{
    /// <summary>
    /// Spaces only group the bytes. A record is an array, so 91 05 is one field holding 5; 300
    /// needs CD and two bytes, and -1 fits into FF. In UpdateManaDto the first 93 opens three
    /// fields: the args as an array of their own, the player as 9102, and the delta -3 as FD.
    /// </summary>
    public static TheoryData<object, string> BytesWrittenByHand => new()
    {
        { new EntityId(5), "91 05" },
        { new EntityId(300), "91 CD012C" },
        { new EntityId(-1), "91 FF" },
        { new PingCommandDto(), "91 C0" },
        {
            new UpdateManaDto { args = new() { id = 7, owner = new(1) }, playerId = new(2), delta = -3 },
            "93 93 07 C2 9101 9102 FD"
        },
        {
            new MoveCommandDto { args = new() { id = 70000, success = true, owner = PlayerId.Ai }, entityId = new(9), path = new([3, 200]) },
            "93 93 CE00011170 C3 91CCFF 9109 92 CE7FFFFFFF 92 03 CCC8"
        },
        {
            new EntityInfo
            {
                // 9C opens twelve fields. CE418632AA is the hash of "abc", and -130 is too low for
                // one signed byte, so it becomes D1FF7E.
                definitionId = new("abc"), tile = 12, orientation = 3, id = new(1), owner = PlayerId.Gaia, health = -130, turnCreated = 2,
                availableActions = EPlayerActionType.All, level = 1, type = EEntityType.None, tiles = [],
            },
            "9C 91CE418632AA 0C 03 9101 91CCFE D1FF7E C2 02 1E 01 FF 90"
        },
        { new Deck { cards = [new(new SpellId(4))] }, "91 91 92 9104 FF" },
        { new EntityDatabase(), "92 90 01" },
        { SequenceChannel.Emotes, "01" },
        { new Point(1, -2), "92 01 FE" },
    };

    [Fact]
    public void Every_record_can_be_prepared() => Assert.Null(Record.Exception(Serializer.Prepare));

    [Theory]
    [MemberData(nameof(BytesWrittenByHand))]
    public void Records_are_arrays_in_key_order_with_the_shortest_numbers(object record, string bytes) =>
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(Write(record)));

    [Fact]
    public void Every_record_comes_back_equal_and_broken_bytes_are_errors_as_values()
    {
        var samples = SampleRecords.Types.ToDictionary(type => type, type => SampleRecords.Make(type));
        // If the search for types found nothing, the loop below would pass without testing
        // anything.
        Assert.True(samples.Count > 40);
        foreach (var (type, sample) in samples)
        {
            var bytes = Write(sample);
            Assert.Equivalent(sample, Read(type, bytes).Value, strict: true);

            for (var length = 0; length < bytes.Length; length++)
            {
                // Each shorter piece must give an error. An exception from the Serializer would
                // come out of Invoke and fail the test.
                Assert.NotNull(Read(type, bytes[..length]).Error);
            }

            foreach (var other in samples.Values)
            {
                // The bytes of one record are read as each other type. The result does not matter,
                // only that nothing is thrown.
                Read(type, Write(other));
            }

            // A changed byte may still be a record, but it never throws.
            for (var i = 0; i < bytes.Length; i++)
            {
                var original = bytes[i];
                // Among these are MessagePack lead bytes, such as 0x90 for an empty array, 0xC1,
                // which the format never uses, and 0xDD for an array with a 32-bit length, so both
                // types and lengths go wrong.
                foreach (byte changed in (byte[])[0, 0x90, 0x9F, 0xA1, 0xC0, 0xC1, 0xC7, 0xCB, 0xD3, 0xDD, 0xDF, 0xFF])
                {
                    bytes[i] = changed;
                    Read(type, bytes);
                }

                // The array is changed in place, so the byte must be put back before the next
                // position is tried.
                bytes[i] = original;
            }
        }
    }

    [Fact]
    public void Missing_fields_are_zero_and_further_ones_are_skipped()
    {
        Assert.Equivalent(new MoveCommandDto { args = new() }, Read<MoveCommandDto>("91 93 00 C2 9100"), strict: true);
        // A missing field becomes zero even where a new object starts with another value: a new
        // TilePath writes InterruptedAt as 7FFFFFFF, a DeckCard its last field as -1 and an
        // EntityDatabase its nextId as 1.
        Assert.Equal(0, Read<TilePath>("90")!.InterruptedAt);
        Assert.Equal(0, Read<DeckCard>("91 9104")!.unlockTurn);
        Assert.Equal(0, Read<EntityDatabase>("91 90")!.nextId);
        // The array has three elements where one is expected: 5 is taken, and the text "a" and the
        // list of 1 and 2 are skipped.
        Assert.Equal(new EntityId(5), Read<EntityId>("93 05 A161 92 01 02"));
        Assert.Equal(4, Read<ChangeTimeDto>("94 C0 04 81 01 02 C3")!.clockStep);
        Assert.Null(Read<Deck>("C0"));
    }

    [Fact]
    public void An_identifier_is_never_nil_and_deep_nesting_does_no_harm()
    {
        Assert.Contains("typecode is null, struct not supported", Serializer.Deserialize<EntityId>(new byte[] { 0xC0 }).Error);

        // A further field that holds arrays in arrays, deep enough for any stack.
        byte[] nested = [0x92, 0xC0, .. Enumerable.Repeat((byte)0x91, 200_000), 0xC0];
        Assert.True(Serializer.Deserialize<PingCommandDto>(nested).IsValid);
    }

    [Fact]
    public void A_command_of_unknown_type_travels_with_the_key_of_its_record()
    {
        // Written as BaseCommandDto, a command becomes a pair of key and record. The key 5 of
        // MoveCommandDto is not its event code, which is 2.
        Assert.Equal("92 05 93 C0 9100 C0".Replace(" ", ""), Convert.ToHexString(Serializer.Serialize<BaseCommandDto>(new MoveCommandDto())));
        // A type without a key in the union is written as nil, and an unknown key such as 63 is
        // read as null without an error. Only a value that is no pair is an error.
        Assert.Equal("C0", Convert.ToHexString(Serializer.Serialize<BaseCommandDto>(new EmoteDto())));
        Assert.IsType<EndTurnCommandDto>(Read<BaseCommandDto>("92 03 92 C0 05"));
        Assert.Null(Read<BaseCommandDto>("92 63 92 C0 05"));
        Assert.StartsWith("Invalid Union data", Serializer.Deserialize<BaseCommandDto>(new byte[] { 0x91, 0x01 }).Error!.Split(". ", 2)[1]);
    }

    [Fact]
    public void An_event_is_read_as_the_command_of_its_code()
    {
        BaseCommandDto command = new EndTurnCommandDto { turnNumber = 4 };
        var content = Serializer.SerializeCommand(command);

        // The code decides which type is read, so the same content is not valid as an emote. Code
        // 6 is endTurn, and nil content for it is an error and not a null command.
        Assert.Equivalent(command, Serializer.DeserializeCommand(GameEventCode.endTurn, content).Value, strict: true);
        Assert.Equal("No game event has the code 26.", Serializer.DeserializeCommand(26, content).Error);
        Assert.Equal("The event \"endTurn\" carries no command.", Serializer.DeserializeCommand(6, new byte[] { 0xC0 }).Error);
        Assert.False(Serializer.DeserializeCommand(GameEventCode.emote, content).IsValid);
    }

    private static T? Read<T>(string hex)
    {
        var decoded = Serializer.Deserialize<T>(Convert.FromHexString(hex.Replace(" ", "")));
        Assert.Null(decoded.Error);
        return decoded.Value;
    }

    /// <summary>
    /// GetMethod by name alone throws if the name has several public overloads, so a second
    /// Serialize or Deserialize would break the setup of this class.
    /// </summary>
    private static readonly MethodInfo serialize = typeof(Serializer).GetMethod(nameof(Serializer.Serialize))!;
    private static readonly MethodInfo deserialize = typeof(Serializer).GetMethod(nameof(Serializer.Deserialize))!;

    /// <summary>
    /// The type argument is the record's own class and not a base class, so commands are written
    /// here without a union key.
    /// </summary>
    private static byte[] Write(object record) => (byte[])serialize.MakeGenericMethod(record.GetType()).Invoke(null, [record])!;

    private static (object? Value, string? Error) Read(Type type, byte[] bytes)
    {
        // The result type depends on the type argument, so dynamic is used to reach Value and
        // Error without naming it.
        dynamic decoded = deserialize.MakeGenericMethod(type).Invoke(null, [new ReadOnlyMemory<byte>(bytes)])!;
        return (decoded.Value, decoded.Error);
    }
}
