using System.Numerics;
using Valtena.Engine;

/// <summary>An effect that moves over the screen, like the banner with a place's name.</summary>
public sealed class CreateMoveEffect : Component
{
    const float Depth = 1000;

    int delayTime, delayCount, waitTime, waitCount, moveTime, moveCount;
    Vector2 startPos, endPos;

    /// <summary>Puts an effect on a layer of the screen. Null when there is none of that number.</summary>
    public static SceneObject? CreateParticle(int efeID, int x, int y, int layer)
    {
        if (LooseEffect.Make(efeID) is not { } made)
            return null;
        made.Transform.LocalPosition = new Vector3(x, y, Depth);
        made.SetLayerOfTree(layer);
        return made;
    }

    /// <summary>It begins after some frames, waits, then goes from one place to the other and is gone.</summary>
    public void Init(int delayTime, int waitTime, int start_x, int start_y, int end_x, int end_y, int moveTime)
    {
        (this.delayTime, this.waitTime, this.moveTime) = (delayTime, waitTime, moveTime);
        (delayCount, waitCount, moveCount) = (0, 0, 0);
        (startPos, endPos) = (new(start_x, start_y), new(end_x, end_y));
        if (delayTime > 0)
            Pause(true);
    }

    protected override void OnFrame()
    {
        if (moveCount >= moveTime)
            return;
        if (delayCount < delayTime)
        {
            if (++delayCount == delayTime)
                Pause(false);
        }
        else if (waitCount < waitTime)
            waitCount++;
        else
        {
            var place = Vector2.Lerp(startPos, endPos, ++moveCount / (float)moveTime);
            Transform.LocalPosition = new Vector3(place, Transform.LocalPosition.Z);
            if (moveCount == moveTime)
                Object.Destroy();
        }
    }

    void Pause(bool isPaused)
    {
        var parts = new List<ITimed>();
        Object.CollectInTree(parts, includeInactive: true);
        foreach (var part in parts)
            part.IsPaused = isPaused;
    }
}
