namespace Engine;

/// <summary>Texts by their places, of which some characters take two.</summary>
public static class Letters
{
    const int cFirstMark = 0x300, cLastMark = 0x36f;
    // Korean syllables are numbered by their first consonant, vowel and last consonant.
    const int cSyllables = 0xac00, cFirsts = 0x1100, cVowels = 0x1161, cLasts = 0x11a7, cFirstCount = 19, cVowelCount = 21, cLastCount = 28;

    /// <summary>For each accent the letters that take it, each before what they are together. The system's own table comes with a library that not every computer has.</summary>
    static readonly Dictionary<int, string> sAccents = new()
    {
        ['\u0300'] = "AÀEÈIÌOÒUÙaàeèiìoòuùÂẦâầĂẰăằÊỀêềÔỒôồƠỜơờƯỪưừYỲyỳЕЀИЍеѐиѝ",
        ['\u0301'] = "AÁEÉIÍOÓUÚYÝaáeéiíoóuúyýCĆcćLĹlĺNŃnńRŔrŕSŚsśZŹzźÂẤâấĂẮăắÊẾêếÔỐôốƠỚơớƯỨưứΑΆΕΈΗΉΙΊΟΌΥΎΩΏϊΐαάεέηήιίϋΰοόυύωώГЃКЌгѓкќ",
        ['\u0302'] = "AÂEÊIÎOÔUÛaâeêiîoôuûCĈcĉGĜgĝHĤhĥJĴjĵSŜsŝWŴwŵYŶyŷẠẬạậẸỆẹệỌỘọộ",
        ['\u0303'] = "AÃNÑOÕaãnñoõIĨiĩUŨuũÂẪâẫĂẴăẵEẼeẽÊỄêễÔỖôỗƠỠơỡƯỮưữYỸyỹ",
        ['\u0304'] = "AĀaāEĒeēIĪiīOŌoōUŪuū",
        ['\u0306'] = "AĂaăEĔeĕGĞgğIĬiĭOŎoŏUŬuŭẠẶạặУЎИЙийуў",
        ['\u0307'] = "CĊcċEĖeėGĠgġIİZŻzż",
        ['\u0308'] = "AÄEËIÏOÖUÜaäeëiïoöuüyÿYŸΙΪΥΫιϊυϋЕЁІЇеёії",
        ['\u0309'] = "AẢaảÂẨâẩĂẲăẳEẺeẻÊỂêểIỈiỉOỎoỏÔỔôổƠỞơởUỦuủƯỬưửYỶyỷ",
        ['\u030a'] = "AÅaåUŮuů",
        ['\u030b'] = "OŐoőUŰuű",
        ['\u030c'] = "CČcčDĎdďEĚeěLĽlľNŇnňRŘrřSŠsšTŤtťZŽzž",
        ['\u0323'] = "AẠaạEẸeẹIỊiịOỌoọƠỢơợUỤuụƯỰưựYỴyỵ",
        ['\u0326'] = "SȘsșTȚtț",
        ['\u0327'] = "CÇcçGĢgģKĶkķLĻlļNŅnņRŖrŗSŞsşTŢtţ",
        ['\u0328'] = "AĄaąEĘeęIĮiįUŲuų",
    };

    /// <summary>So many places at most; no character is cut in half.</summary>
    public static string Cut(string text, int most) => text.Length <= most ? text : text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];

    /// <summary>Letters that came in pieces, as in the names of a Mac's files, put together: a place each, and the same for whoever searches.</summary>
    public static string Compose(string text)
    {
        if (!text.Any(c => c >= cFirstMark && IsPiece(c))) return text;
        var whole = new char[text.Length];
        var length = 0;
        foreach (var c in text)
            if (length > 0 && Join(whole[length - 1], c) is var joined and not 0) whole[length - 1] = (char)joined;
            else whole[length++] = c;
        return new(whole, 0, length);
    }

    /// <summary>What a letter and the piece after it are together; 0 if they stay two.</summary>
    internal static int Join(int letter, int piece)
    {
        if (piece < cFirstMark || !IsPiece(piece)) return 0;
        if (piece is > cLasts and < cLasts + cLastCount)
            return letter - cSyllables is >= 0 and < cFirstCount * cVowelCount * cLastCount and var open && open % cLastCount == 0 ? letter + piece - cLasts : 0;
        if (piece is >= cVowels and < cVowels + cVowelCount)
            return letter - cFirsts is >= 0 and < cFirstCount and var first ? cSyllables + (first * cVowelCount + piece - cVowels) * cLastCount : 0;
        var pairs = sAccents[piece];
        for (var i = 0; i < pairs.Length; i += 2)
            if (pairs[i] == letter) return pairs[i + 1];
        return 0;
    }

    static bool IsPiece(int c) => c is >= cVowels and < cVowels + cVowelCount or > cLasts and < cLasts + cLastCount || c is >= cFirstMark and <= cLastMark && sAccents.ContainsKey(c);
}
