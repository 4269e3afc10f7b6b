namespace TeeSurge;

/// <summary>The random numbers that both golfers' devices draw alike. Every draw counts: one more or less on either side shifts all that follow.</summary>
public class SyncRandom
{
    const int cStateCount = 16;
    readonly uint[] mStates = new uint[cStateCount];
    readonly Random mSystemRandom = new();
    int mStateIdx;

    public int[] aSeedStates { get; set; } = new int[cStateCount];
    public int aSeedStateIdx { get; set; }
    public int aCurStateIdx => mStateIdx;

    /// <summary>Only the low four bits of a seed matter; a negative one means any.</summary>
    public void RandomizeStatic(int pRandomSeed)
    {
        for (var i = 0; i < cStateCount; i++) mStates[i] = (uint)(100 * (i + 1));
        SetIndex(pRandomSeed);
    }

    public void RandomizeSync(int[] pStates, int pRandomSeed)
    {
        for (var i = 0; i < pStates.Length; i++) mStates[i] = (uint)pStates[i];
        SetIndex(pRandomSeed);
    }

    public void Randomize()
    {
        for (var i = 0; i < cStateCount; i++) mStates[i] = (uint)mSystemRandom.Next(10000);
        SetIndex(-1);
    }

    void SetIndex(int pRandomSeed)
    {
        mStateIdx = pRandomSeed < 0 ? mSystemRandom.Next(cStateCount) : pRandomSeed & 15;
        _SaveSeed();
    }

    void _SaveSeed()
    {
        for (var i = 0; i < cStateCount; i++) aSeedStates[i] = (int)mStates[i];
        aSeedStateIdx = mStateIdx;
    }

    public uint Generate()
    {
        uint a = mStates[mStateIdx], c = mStates[(mStateIdx + 13) & 15], z = mStates[(mStateIdx + 9) & 15];
        var b = a ^ c ^ (a << 16) ^ (c << 15);
        z ^= z >> 11;
        var next = b ^ z;
        mStates[mStateIdx] = next;
        mStateIdx = (mStateIdx + 15) & 15;
        var old = mStates[mStateIdx];
        // The published generator masks with 0xDA442D24; other devices draw with this one.
        return mStates[mStateIdx] = z ^ ((a ^ c) << 18) ^ (z << 28) ^ ((next << 5) & 0xDA442D20) ^ old ^ (old << 2);
    }

    /// <summary>A range of 0 gives the draw itself.</summary>
    public int Range(int pRange) => pRange == 0 ? (int)Generate() : (int)(Generate() % (long)pRange);
    public int Range(int pMin, int pMax) => pMin >= pMax ? pMin : (int)(pMin + Generate() % ((long)pMax - pMin));
    public int NormalDistributionRange(int pMin, int pMax) => Range(pMin, pMax);

    /// <summary>True with a chance of so many in 10000.</summary>
    public bool CheckProb(int pProb) => pProb >= 1 && Generate() % 10000 + 1 <= pProb;
    public bool CheckProb(int pPercentIntValue, int pProbRange) => pPercentIntValue >= 1 && Range(pProbRange) < pPercentIntValue;

    /// <summary>A choice by weight, -1 for none. Draws once in any case.</summary>
    public int RandomIndex(int[] pProbs)
    {
        var sum = 0;
        foreach (var weight in pProbs) sum = unchecked(sum + weight);
        var rest = Range(sum);
        for (var i = 0; i < pProbs.Length; i++)
            if ((rest -= pProbs[i]) < 0) return i;
        return -1;
    }

    public void RandomNotOverlap(int pMin, int pMax, out int[] oValues)
    {
        oValues = new int[Math.Abs(pMax - pMin)];
        for (var i = 0; i < oValues.Length; i++) oValues[i] = pMin + i;
        for (var i = 0; i < oValues.Length; i++)
        {
            var j = Range(pMin, pMax) - pMin;
            (oValues[i], oValues[j]) = (oValues[j], oValues[i]);
        }
    }

    public void DebugState() { }
}
