namespace Valtena.Game.Tests;

/// <summary>Takes minutes: runs with VALTENA_ALL_FIGHTS=1 only.</summary>
sealed class LongTheoryAttribute : TheoryAttribute
{
    public LongTheoryAttribute()
    {
        if (!StoryWay.HasTime)
            Skip = "takes minutes; VALTENA_ALL_FIGHTS=1 runs it";
    }
}
