namespace TeeSurge.Server;

/// <summary>Ends an action with a code for the client. Nothing that the action did remains.</summary>
public sealed class GameError(ERRCODE code) : Exception(code.ToString())
{
    public ERRCODE Code => code;
}
