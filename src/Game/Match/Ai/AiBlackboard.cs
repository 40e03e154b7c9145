using Fennow.Game.Match.Ai.Behaviours;

namespace Fennow.Game.Match.Ai;

/// <summary>What the behaviours of one unit remember and tell each other during a turn.</summary>
public sealed class AiBlackboard
{
    public const string CAN_ATTACK_HERO = "CAH";
    public const string SPELL_CAST_DONE_THIS_TURN = "SCDTT";
    public const string MOVE_RANGE_MODIFIER = "MRM";

    private readonly Dictionary<string, object?> values = [];

    /// <summary>Null when there is nothing under the key.</summary>
    public object? this[string key]
    {
        get => values.GetValueOrDefault(key);
        set => values[key] = value;
    }

    /// <summary>Whether its attack was a choice when that was last asked; the portal's protection then gives way.</summary>
    public bool CanAttackHero
    {
        get => this[CAN_ATTACK_HERO] is true;
        set => this[CAN_ATTACK_HERO] = value;
    }

    /// <summary>Whether its set knows how to protect the portal.</summary>
    public bool GuardsPortal { get; init; }

    /// <summary>Whether its set weighs what things are worth, as the hard bot's do. The others rely on any hireling at their portal.</summary>
    public bool WeighsGuards { get; init; }

    public int SpellCastDoneThisTurn
    {
        get => this[SPELL_CAST_DONE_THIS_TURN] as int? ?? 0;
        set => this[SPELL_CAST_DONE_THIS_TURN] = value;
    }

    /// <summary>The tiles by which its moves to an attack fall short, once they are drawn.</summary>
    public int? MoveRangeModifier
    {
        get => this[MOVE_RANGE_MODIFIER] as int?;
        set => this[MOVE_RANGE_MODIFIER] = value;
    }

    /// <summary>The tiles by which its move towards a target falls short in this decision.</summary>
    public int TilesLess { get; set; }

    /// <summary>What brings most of all that it can do, as last found; several when they are equally good.</summary>
    public IReadOnlyList<AiBehaviorInfo> BestActions { get; set; } = [];

    /// <summary>The way to the best place that it can reach, as last found.</summary>
    public AiBehaviorInfo? BestMove { get; set; }

    public static AiBlackboard For(AiEntity set) => new()
    {
        GuardsPortal = set.Behaviours.Any(static behaviour => behaviour is ProtectPortalAiBehaviour),
        WeighsGuards = set.Behaviours.Any(static behaviour => behaviour is TakeBestActionAiBehaviour),
    };
}
