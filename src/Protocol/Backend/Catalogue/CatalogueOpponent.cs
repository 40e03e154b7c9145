namespace Fennow.Protocol.Backend.Catalogue;

/// <summary>A computer player: a hero with all that it takes into a match but the levels.</summary>
public sealed class CatalogueOpponent
{
    /// <summary>By which players' records remember whom they have met.</summary>
    public string name = "";
    public int hero;

    /// <summary>Positions among the hero's abilities, from 1: an active one and a passive one.</summary>
    public int[] abilities = [];
    public long[] deck = [];
    public long[] hirelings = [];

    /// <summary>From which it is met in ranked matches; nothing where only a stage of the campaign names it.</summary>
    public int? tier;
}
