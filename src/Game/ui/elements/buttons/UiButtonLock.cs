using Valtena.Engine;

namespace RoREZ;

/// <summary>A button for one of several choices, of which one is in force.</summary>
public class UiButtonLock(SceneObject obj, int id) : UiButton(obj, id, new UiButtonMode(isBtnText: true, isEmojiBtn: true, isLockBace: true));
