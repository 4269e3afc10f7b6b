namespace TeeSurge;

/// <summary>Which line a path is drawn with.</summary>
public enum LINE_RENDERER_TYPE { NORMAL, SHOT_GUIDE, TEST }
