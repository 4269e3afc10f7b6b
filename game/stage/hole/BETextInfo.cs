namespace TeeSurge;

/// <summary>A line of text with its voice; without a sound file it stays silent.</summary>
public sealed record BETextInfo(string vText, string? vSoundFile = null, int vSoundID = 0, int vRandomMale = 0, int vRandomFemale = 0, float vDelay = 0)
{
    public void PlayVoice()
    {
        if (!string.IsNullOrEmpty(vSoundFile) && SoundManager.main is { } sound) sound.PlayVox(vSoundID, vRandomMale, vSoundFile, vRandomFemale, vDelay);
    }
}
