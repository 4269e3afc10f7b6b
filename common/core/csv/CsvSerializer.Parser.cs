namespace TeeSurge;

public sealed partial class CsvSerializer
{
    /// <summary>What a parser hands its values to. As a structure it costs no call through a delegate.</summary>
    internal interface IReceiver
    {
        /// <summary>
        /// May take values of the row straight from the bytes, as most numbers can be. Answers the place of the mark
        /// behind the last one, and its column, or -1.
        /// </summary>
        int ReadAhead(byte[] pBytes, int pAt, int pEnd, ref int pCol);
        void OnValueEnd(ArraySegment<byte> pValue, int pRow, int pCol);
        void OnEntryEnd(int pRow);
    }

    /// <summary>Cuts the bytes of a table into values, without copying them. Rows and columns count from 1.</summary>
    public sealed class Parser
    {
        readonly struct Callbacks(Parser pParser) : IReceiver
        {
            public int ReadAhead(byte[] pBytes, int pAt, int pEnd, ref int pCol) => -1;
            public void OnValueEnd(ArraySegment<byte> pValue, int pRow, int pCol) => pParser.OnValueEnd?.Invoke(pValue, pRow, pCol);
            public void OnEntryEnd(int pRow) => pParser.OnEntryEnd?.Invoke(pRow);
        }

        public static readonly ArraySegment<byte> EmptySegment = new([]);

        const byte cQuote = (byte)'"', cComma = (byte)',', cLineFeed = (byte)'\n', cReturn = (byte)'\r';

        // How far a byte leads on inside a run of text: 0 ends the run, 255 can't begin a character.
        static readonly byte[] sSteps = MakeSteps();

        int col = 1, row = 1;

        public int Col => col;
        public int Row => row;
        public Action<ArraySegment<byte>, int, int>? OnValueEnd { get; set; }
        public Action<int>? OnEntryEnd { get; set; }

        public void Parse(byte[] buffer, int offset, int count) => Parse(buffer, offset, count, new Callbacks(this));

        internal void Parse<R>(byte[] buffer, int offset, int count, R pReceiver) where R : struct, IReceiver
        {
            int at = offset, end = offset + count;
            while (true)
            {
                var ahead = at < end ? pReceiver.ReadAhead(buffer, at, end, ref col) : -1;
                if (ahead >= 0) at = ahead;
                else
                {
                    var value = at < end && buffer[at] == cQuote ? ReadQuoted(buffer, ref at, end) : ReadPlain(buffer, ref at, end);
                    if (at >= end && col == 1) return;
                    pReceiver.OnValueEnd(value, row, col);
                }
                col++;
                var mark = at < end ? buffer[at++] : cLineFeed;
                if (mark == cComma) continue;
                if (mark == cReturn && at < end && buffer[at] == cLineFeed) at++;
                pReceiver.OnEntryEnd(row);
                col = 1;
                row++;
            }
        }

        ArraySegment<byte> ReadPlain(byte[] buffer, ref int at, int end)
        {
            var tokenBeginPos = at;
            at = EndOfRun(buffer, at, end);
            if (at < end && buffer[at] == cQuote) throw IllegalState();
            return at == tokenBeginPos ? EmptySegment : new(buffer, tokenBeginPos, at - tokenBeginPos);
        }

        /// <summary>Doubled quotes stay doubled, except that a value can't begin with the first of a pair.</summary>
        ArraySegment<byte> ReadQuoted(byte[] buffer, ref int at, int end)
        {
            var tokenBeginPos = -1;
            at++;
            while (at < end)
            {
                if (buffer[at] != cQuote)
                {
                    if (tokenBeginPos < 0) tokenBeginPos = at;
                    at = Math.Max(at + 1, EndOfRun(buffer, at, end));
                    continue;
                }
                at++;
                if (at < end && buffer[at] == cQuote)
                {
                    if (tokenBeginPos < 0) tokenBeginPos = at;
                    at++;
                    continue;
                }
                if (at < end && sSteps[buffer[at]] != 0)
                {
                    EndOfRun(buffer, at, end);
                    throw IllegalState();
                }
                return tokenBeginPos < 0 ? EmptySegment : new(buffer, tokenBeginPos, at - 1 - tokenBeginPos);
            }
            return tokenBeginPos < 0 ? EmptySegment : new(buffer, tokenBeginPos, end - tokenBeginPos);
        }

        int EndOfRun(byte[] buffer, int at, int end)
        {
            var steps = sSteps;
            while (at < end)
            {
                var step = steps[buffer[at]];
                if (step == 0) return at;
                if (step == 255) throw new FormatException($"Invalid character [row:{row}, col:{col}]");
                at += step;
            }
            return end;
        }

        FormatException IllegalState() => new($"CSVError: Illegal state [row:{row}, col:{col}]");

        static byte[] MakeSteps()
        {
            var steps = new byte[256];
            for (var i = 0; i < 256; i++) steps[i] = (byte)(StringUtil.GetUtf8CharLength([(byte)i], 0, 1) is > 0 and var length ? length : 255);
            foreach (var mark in (byte[])[cQuote, cComma, cLineFeed, cReturn]) steps[mark] = 0;
            return steps;
        }
    }
}
