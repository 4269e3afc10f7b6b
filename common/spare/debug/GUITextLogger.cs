/*
 * Copies log lines into a column of Text objects and passes them on to the engine log. WhenStarted
 * builds the column and may install this object as the global logger; the log methods go through
 * Scroll, which moves the lines one slot along.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Shows the last log lines on the screen, the newest first.</summary>
public sealed class GUITextLogger : Component, ILogger
{
    public bool globalLogger = true;
    public int scrollLineCount = 40;
    public Text guiTextPrefab = null!;
    public Vector3 guiTextPosition, guiTextOffset = new(0, 0.025f, 0), guiTextScale = Vector3.One;
    public Align guiTextAnchor = Align.LowerLeft;
    Text[] mGUITexts = [];

    protected override void WhenStarted()
    {
        if (globalLogger) Logger.SetInstance(this);
        mGUITexts = new Text[scrollLineCount];
        for (var i = 0; i < scrollLineCount; i++)
        {
            var line = mGUITexts[i] = Clone(guiTextPrefab, Node);
            // Slot i sits i offsets from the start: with the default offset, slot 4 is 0.1 higher.
            line.Node.Position = guiTextPosition + i * guiTextOffset;
            line.Node.LocalScale = guiTextScale;
            line.Align = guiTextAnchor;
        }
    }

    protected override void WhenDestroyed()
    {
        // Leaves a logger that was installed later in place.
        if (ReferenceEquals(Logger.Inst, this)) Logger.SetInstance(null);
    }

    /// <summary>
    /// Copies from the end so that no line is overwritten before it has moved on. With no slots, as
    /// before WhenStarted, the text is still returned for the engine log.
    /// </summary>
    string Scroll(string pText)
    {
        for (var i = mGUITexts.Length - 1; i > 0; i--) mGUITexts[i].Value = mGUITexts[i - 1].Value;
        if (mGUITexts.Length > 0) mGUITexts[0].Value = pText;
        return pText;
    }

    static string Format(string pFormat, object?[] pArgs) => string.Format(CultureInfo.InvariantCulture, pFormat, pArgs);
    public void Log(string pLogMessage) => Engine.Log.Info(Scroll(pLogMessage));
    public void LogFormat(string pLogMessage, params object?[] args) => Log(Format(pLogMessage, args));
    public void LogWarning(string pLogMessage) => Engine.Log.Warning(Scroll(pLogMessage));
    public void LogWarningFormat(string pLogMessage, params object?[] args) => LogWarning(Format(pLogMessage, args));
    public void LogError(string pLogMessage) => Engine.Log.Error(Scroll(pLogMessage));
    public void LogErrorFormat(string pLogMessage, params object?[] args) => LogError(Format(pLogMessage, args));
}
