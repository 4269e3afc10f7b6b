namespace TeeSurge;

/// <summary>The channels to the game server.</summary>
public enum EType { None, Center, Game, GamePing }
