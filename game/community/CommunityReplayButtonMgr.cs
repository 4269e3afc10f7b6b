namespace TeeSurge;

/// <summary>Previous and next while other players' shots are shown.</summary>
public partial class CommunityReplayButtonMgr : Component
{
    public void SetActive(bool pActive) => Node.Active = pActive;
    public void ReplayPrev() { }
    public void ReplayNext() { }
}
