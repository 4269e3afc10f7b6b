namespace TeeSurge;

/// <summary>The putts of a challenge side by side: those that dropped are stamped one after the other, the next one glows.</summary>
public sealed class PuttSteps : Component
{
    const float cStampApart = 0.15f;

    public Node vStep = null!;

    public static int[] Gems(PuttAssetSpec pSpec) => [pSpec.aRewardCount01, pSpec.aRewardCount02, pSpec.aRewardCount03, pSpec.aRewardCount04, pSpec.aRewardCount05];

    public void Fill(PuttAssetSpec pSpec, int pDropped)
    {
        var gems = Gems(pSpec);
        Rows.Fill(vStep, Enumerable.Range(0, Math.Min(pSpec.aPosMaxCount, gems.Length)), (step, i) =>
        {
            step.Child("Prize/Text")!.Get<Text>()!.Value = Words.Of(gems[i]);
            step.Child("Stamp")!.Get<ClipPlayer>()!.Delay = 0.3f + cStampApart * i;
            step.Child("Stamp")!.Active = i < pDropped;
            step.Child("Flag")!.Active = i >= pDropped;
            step.Child("Glow")!.Active = i == pDropped;
        });
    }
}
