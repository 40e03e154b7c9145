namespace Fennow.Protocol.Identifiers;

// The kinds that stay inside one program.

/// <summary>An animation, by the trigger name that the entity's animator plays.</summary>
[Identifier]
public readonly partial struct AnimId
{
    /// <summary>The names offered to authors who choose an animation.</summary>
    public static IReadOnlyList<string> AutoCompleteIds { get; } =
    [
        "Idle", "Run", "BasicRangedAttack", "BasicMeleeAttack", "Cast", "ReceiveHit", "Death", "GhostPassIn",
        "GhostPassOut", "Multishot", "SonicBoom",
    ];

    public static implicit operator string(AnimId id) => id.Name;
}

/// <summary>A camera shake, by the animator trigger that plays it. Unset means none.</summary>
[Identifier]
public readonly partial struct CameraShakeId
{
    public CameraShakeId(string? name) : this(name is null ? 0 : IdentifierHash.Of(name), name) { }

    public static CameraShakeId Invalid => default;

    static int IIdentifier<CameraShakeId>.IdOfNameless(int id) => IdentifierHash.Of("");
}

/// <summary>A grid shape.</summary>
[Identifier]
public readonly partial struct GridShapeId
{
    /// <summary>The pool that keeps this shape's objects: it is named by the shape's number.</summary>
    public PoolId ToPoolId() => new(Id.ToString(System.Globalization.CultureInfo.InvariantCulture));
}

/// <summary>A group of pooled objects.</summary>
[Identifier] public readonly partial struct PoolId;

/// <summary>A scene.</summary>
[Identifier] public readonly partial struct SceneId;

/// <summary>A scripted sequence. Unset means none.</summary>
[Identifier]
public readonly partial struct SequenceId
{
    public SequenceId(string? name) : this(name is null ? 0 : IdentifierHash.Of(name), name) { }

    public static SequenceId Invalid => default;
}

/// <summary>A sound bank.</summary>
[Identifier] public readonly partial struct SoundBankId;

/// <summary>A sound event.</summary>
[Identifier] public readonly partial struct SoundId;

/// <summary>A stat modifier.</summary>
[Identifier] public readonly partial struct StatModifierId;

/// <summary>The origin of a stat modifier.</summary>
[Identifier] public readonly partial struct StatModifierOriginId;

/// <summary>A group of statuses.</summary>
[Identifier] public readonly partial struct StatusGroupId;

/// <summary>A status.</summary>
[Identifier] public readonly partial struct StatusId;

/// <summary>A group of textures.</summary>
[Identifier] public readonly partial struct TextureGroupId;

/// <summary>A texture.</summary>
[Identifier] public readonly partial struct TextureId;

/// <summary>A ranking tier.</summary>
[Identifier] public readonly partial struct TierId;

/// <summary>A visual effect.</summary>
[Identifier] public readonly partial struct VfxId;

/// <summary>A voice-over event.</summary>
[Identifier]
public readonly partial struct VoEventId
{
    public static readonly VoEventId spawnGame = new("spawngame");
    public static readonly VoEventId spawnMenu = new("spawnmenu");
    public static readonly VoEventId castSpell = new("castspell");
    public static readonly VoEventId killingBlow = new("killingblow");
    public static readonly VoEventId move = new("move");
    public static readonly VoEventId select = new("select");
    public static readonly VoEventId hurt = new("hurt");
    public static readonly VoEventId death = new("death");
}
