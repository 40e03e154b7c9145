namespace Fennow.Game.Match.Entities;

/// <summary>Chooses the pieces that a query answers with.</summary>
public delegate bool EntityFilter(Entity entity);
