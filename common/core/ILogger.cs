namespace TeeSurge;

/// <summary>A sink that takes the place of the engine's console.</summary>
public interface ILogger
{
    void Log(string pText);
    void LogFormat(string pFormat, params object?[] pArgs);
    void LogWarning(string pText);
    void LogWarningFormat(string pFormat, params object?[] pArgs);
    void LogError(string pText);
    void LogErrorFormat(string pFormat, params object?[] pArgs);
}
