namespace Fennow.Game.Match.Spells.Info;

/// <summary>One line in the description of a spell or a status.</summary>
public readonly record struct SpellEffectInfo(ESpellInfoType Type, int Value = 0, bool IsPercentage = false)
{
    /// <summary>As the player reads it: a percentage has its sign, and what lasts is counted in the turns of one player.</summary>
    public FormattableString DisplayValue => IsPercentage ? (FormattableString)$"{Value / 100m:+0%;-0%}" : $"{(IsInTurns ? Value / 2 : Value)}";

    private bool IsInTurns => Type is ESpellInfoType.FreezeDuration or ESpellInfoType.StunDuration or ESpellInfoType.TrapDuration;

    public override string ToString() => $"{Type} {Value} {(IsPercentage ? "IsPercentage" : "")}";
}
