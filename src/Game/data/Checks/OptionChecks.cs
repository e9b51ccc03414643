using static GDATA.GDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>Options lie inside the system record, and what the screens list exists.</summary>
static class OptionChecks
{
    const int SystemRecordLength = 356;

    [DataCheck]
    static void OptionsHaveAPlace(DataReport report)
    {
        foreach (var place in sys_sav_tbl.Concat(quality_sys_sav_tbl))
            if (place is < -1 or >= SystemRecordLength)
                report.Add($"sys_sav_tbl, quality_sys_sav_tbl: the system record has no byte {place}");
        foreach (var row in opt_dat_idx)
            if (row >= sys_sav_tbl.Length)
                report.Add($"opt_dat_idx: there is no option {row}");
    }

    [DataCheck]
    static void PresetsOfferWhatCanBeChosen(DataReport report)
    {
        for (var preset = 0; preset < quality_sys_tbl.Length; preset++)
            for (var item = 1; item < quality_idx_cnt.Length; item++)
                if ((uint)quality_sys_tbl[preset][item - 1] >= quality_idx_cnt[item])
                    report.Add($"quality_sys_tbl {preset}: item {item} has no choice {quality_sys_tbl[preset][item - 1]}");
        for (var choice = 0; choice < startOptionTbl.Length; choice++)
            if (startOptionSetumei[choice].Length != 2 * opt_idx_cnt[startOptionTbl[choice]])
                report.Add($"startOptionSetumei {choice}: a name and a description are needed for each of its values");
    }
}
