/*
 * Small helpers for table text, JavaScript time stamps and colours. They keep no changing state
 * and don't depend on each other, apart from the overloads that pass their work on.
 */
using System.Text;

namespace TeeSurge;

public static class TextUtil
{
    /// <summary>A table cell of just this character stands for an empty text.</summary>
    public const char cEmptyExcelStringChar = '"';

    /// <summary>
    /// The text needs at least one character, because the first is read before the length is
    /// tested.
    /// </summary>
    public static string ValidateExcelString(string pString) => pString[0] == cEmptyExcelStringChar && pString.Length == 1 ? "" : pString;
    public static string[] LoadLines(string pText) => pText.Split('\n');

    public static void DebugWriteLines(string[] pLines)
    {
        for (var i = 0; i < pLines.Length; i++) Logger.Log($"[{i}] {pLines[i]}");
    }

    /// <summary>Digits as numbers: '7' gives 7.</summary>
    public static void ConvertStringToSByte(string pStr, out sbyte[] pSByte) =>
        pSByte = [.. Encoding.ASCII.GetBytes(pStr).Select(b => (sbyte)(b - '0'))];
}

public static class NodeUtil
{
    static readonly long cDatetimeMinTimeTicks = DateTime.UnixEpoch.Ticks;

    /// <summary>
    /// ToUniversalTime leaves a UTC time alone but takes one of unspecified kind as local.
    /// </summary>
    public static long GetUtcJavaScriptMilliseconds(DateTime pDateTime) => GetLocalJavaScriptMilliseconds(pDateTime.ToUniversalTime());
    /// <summary>
    /// Counts from the clock digits as they stand, whatever the kind: 00:00:01 on 1970-01-01 gives
    /// 1000. Parts of a millisecond are cut off.
    /// </summary>
    public static long GetLocalJavaScriptMilliseconds(DateTime pDateTime) => (pDateTime.Ticks - cDatetimeMinTimeTicks) / TimeSpan.TicksPerMillisecond;
}

public static class ColorUtil
{
    public const float cColor256Scale = 1 / 255f;
    public static readonly ByteColor cCoin = new(255, 180, 0, 255);
    public static readonly ByteColor cGem = new(255, 89, 201, 255);
    public static readonly ByteColor cQuestProg = new(172, 240, 255, 255);
    public static readonly ByteColor cQuestNext = new(196, 120, 61, 255);

    /// <summary>
    /// Maps 0 to 255 onto 0 to 1 without clamping, so 510 gives 2.
    /// </summary>
    public static Color Color4ub(int pRed, int pGreen, int pBlue, int pAlpha) =>
        new(pRed * cColor256Scale, pGreen * cColor256Scale, pBlue * cColor256Scale, pAlpha * cColor256Scale);
    public static Color Color3ub(int pRed, int pGreen, int pBlue) => Color4ub(pRed, pGreen, pBlue, 255);
    public static void SetAlpha(ref Color rColor, float pAlpha) => rColor.A = pAlpha;
}
