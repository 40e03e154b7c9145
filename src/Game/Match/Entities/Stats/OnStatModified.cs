namespace Fennow.Game.Match.Entities.Stats;

/// <summary>Is told a stat's numbers each time that they have been worked out, changed or not.</summary>
public delegate void OnStatModified(int value, int min, int max);
