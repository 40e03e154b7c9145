/*
 * Checks the identifiers, which are integers hashed from a name or given directly. The tests pin
 * the hash, equality by integer, the differing rules for validity, and the JSON form, for which
 * Stored writes a value and reads it back.
 */
using System.Text.Json;
using Fennow.Protocol.Identifiers;

namespace Fennow.Protocol.Tests.Identifiers;

public class IdentifierTests
{
    /// <summary>
    /// The results are fixed numbers because names and received integers must meet across
    /// processes; string.GetHashCode would not do, as .NET randomises it for each process.
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("1", 372029325)]
    [InlineData("abc", 1099313834)]
    [InlineData("FireBall01", -538981768)]
    public void A_name_has_the_same_hash_in_every_build(string name, int hash) => Assert.Equal(hash, IdentifierHash.Of(name));

    [Fact]
    public void A_zero_character_ends_the_hashed_text()
    {
        Assert.Equal(IdentifierHash.Of("a"), IdentifierHash.Of("a\0b"));
        Assert.Equal(IdentifierHash.Of("ab"), IdentifierHash.Of("ab\0c"));
    }

    [Fact]
    public void Identifiers_are_equal_when_their_integers_are()
    {
        // The integer is the hash of "1" from the list above. Only the text differs: without a
        // name, ToString falls back to the number.
        var named = new HeroId("1");
        var received = new HeroId(372029325);

        Assert.True(named == received);
        Assert.Equal(named.GetHashCode(), received.GetHashCode());
        Assert.Equal(("1", "372029325"), (named.ToString(), received.ToString()));
        // Equal names give equal integers, but identifiers of different kinds are still not equal.
        Assert.False(new SoundId("x").Equals(new VfxId("x")));
    }

    [Fact]
    public void Only_the_kinds_that_may_be_unset_are_invalid_when_zero()
    {
        // The rule differs by kind: a SoundId is invalid when made from an empty name but valid
        // when zero, a SequenceId is invalid when zero, and a CameraShakeId is invalid only from
        // null, not from an empty name.
        Assert.False(new SoundId("").IsValid);
        Assert.True(default(SoundId).IsValid);
        Assert.False(default(SequenceId).IsValid);
        Assert.False(new CameraShakeId(null).IsValid);
        Assert.True(new CameraShakeId("").IsValid);
        Assert.False(new PlayerId("").IsValid);
        Assert.True(PlayerId.Ai.IsValid && PlayerId.Gaia.IsValid);
        Assert.True(new QueueId(0).IsValid);
        Assert.False(QueueId.Invalid.IsValid);
        Assert.Throws<ArgumentNullException>(() => new SoundId(null!));
    }

    [Fact]
    public void Assets_hold_the_name_and_get_the_integer_of_its_kind_back()
    {
        Assert.Equal("\"FireBall01\"", JsonSerializer.Serialize(new SpellId("FireBall01")));
        Assert.Equal(new SpellId("FireBall01"), Stored(new SpellId("FireBall01")));
        // An id made from a bare number has no name to store, so SpellId and PlayerId come back as
        // Invalid, while EntityId keeps its number.
        Assert.Equal(SpellId.Invalid, Stored(new SpellId(12)));
        Assert.Equal(new EntityId(7), Stored(new EntityId(7)));
        Assert.Equal(PlayerId.Invalid, Stored(new PlayerId(2)));
        Assert.Equal(SequenceId.Invalid, Stored(new SequenceId("")));
        Assert.Equal(371857150, Stored(new CameraShakeId("")).Id);

        var bySpell = new Dictionary<SpellId, int> { [new SpellId("SunBolt01")] = 3 };
        // Identifiers must also work as dictionary keys, which JSON writes as property names.
        Assert.Equal(bySpell, Stored(bySpell));
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<SpellId>("[]"));
    }

    [Fact]
    public void Save_folders_are_known_by_their_name_and_pools_by_the_number_of_their_shape()
    {
        Assert.Equal("global", new SaveId("global").ToString());
        // The invalid SaveId prints the hash of the empty name, as it has no name to show.
        Assert.Equal("371857150", SaveId.Invalid.ToString());
        Assert.Equal("-5", new GridShapeId(-5).ToPoolId().Name);
    }

    private static T? Stored<T>(T value) => JsonSerializer.Deserialize<T>(JsonSerializer.Serialize(value));
}
