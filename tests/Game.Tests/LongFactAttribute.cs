namespace Valtena.Game.Tests;

/// <summary>Takes long: runs with VALTENA_ALL_FIGHTS=1 only.</summary>
sealed class LongFactAttribute : FactAttribute
{
    public LongFactAttribute()
    {
        if (!StoryWay.HasTime)
            Skip = "takes long; VALTENA_ALL_FIGHTS=1 runs it";
    }
}
