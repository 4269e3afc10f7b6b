namespace TeeSurge;

/// <summary>
/// The random generator that both golfers' devices run alike. The number of draws is part of the contract:
/// one draw more or less shifts every later result on one side only.
/// </summary>
public sealed class SyncRandom
{
    const int cStateCount = 16;
    const uint cTemper = 0xDA442D20;
    readonly uint[] mStates = new uint[cStateCount];
    readonly Random mSystemRandom = new();
    int mStateIdx;

    public int[] aSeedStates { get; set; } = new int[cStateCount];
    public int aSeedStateIdx { get; set; }
    public int aCurStateIdx => mStateIdx;

    public static SyncRandom From(int pRandomSeed)
    {
        var random = new SyncRandom();
        random.RandomizeStatic(pRandomSeed);
        return random;
    }

    /// <summary>Only the low four bits of the seed count; a negative seed picks any sequence.</summary>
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
        ref var states = ref mStates[0];
        ref uint At(ref uint first, int i) => ref System.Runtime.CompilerServices.Unsafe.Add(ref first, i & 15);
        var i = mStateIdx;
        var a = At(ref states, i);
        var c = At(ref states, i + 13);
        var z = At(ref states, i + 9);
        var b = a ^ c ^ a << 16 ^ c << 15;
        z ^= z >> 11;
        var next = b ^ z;
        At(ref states, i) = next;
        i = i + 15 & 15;
        mStateIdx = i;
        var old = At(ref states, i);
        return At(ref states, i) = z ^ (a ^ c) << 18 ^ z << 28 ^ next << 5 & cTemper ^ old ^ old << 2;
    }

    /// <summary>The draw modulo a range; the raw draw for a range of 0.</summary>
    public int Range(int pRange)
    {
        var draw = Generate();
        return pRange == 0 ? (int)draw : (int)(draw % (long)pRange);
    }

    /// <summary>From the minimum up to below the maximum. An empty range draws nothing.</summary>
    public int Range(int pMin, int pMax) => pMin >= pMax ? pMin : pMin + Range(pMax - pMin);

    public int NormalDistributionRange(int pMin, int pMax) => Range(pMin, pMax);

    /// <summary>A chance of so many in 10000. No chance at all draws nothing.</summary>
    public bool CheckProb(int pProb) => pProb >= 1 && Range(10000) + 1 <= pProb;
    public bool CheckProb(int pPercentIntValue, int pProbRange) => pPercentIntValue >= 1 && Range(pProbRange) < pPercentIntValue;

    /// <summary>A choice by weight, or -1. Draws once, also for an empty list.</summary>
    public int RandomIndex(int[] pProbs)
    {
        var sum = 0;
        foreach (var p in pProbs) sum = unchecked(sum + p);
        var r = Range(sum);
        for (var i = 0; i < pProbs.Length; i++)
        {
            r = unchecked(r - pProbs[i]);
            if (r < 0) return i;
        }
        return -1;
    }

    /// <summary>All values of a range, shuffled. The order of draws and swaps belongs to the shared sequence.</summary>
    public void RandomNotOverlap(int pMin, int pMax, out int[] pResult)
    {
        pResult = new int[Math.Abs(pMax - pMin)];
        for (var k = 0; k < pResult.Length; k++) pResult[k] = pMin + k;
        for (var k = 0; k < pResult.Length; k++)
        {
            var j = Range(pMin, pMax) - pMin;
            if (j != k) (pResult[k], pResult[j]) = (pResult[j], pResult[k]);
        }
    }
}
