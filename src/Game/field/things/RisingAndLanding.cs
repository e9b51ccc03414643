/// <summary>Ships and airships that rise, land and slide to their place.</summary>
public partial class gameSystem
{
    bool FliesUpOrDown(GameLib app)
    {
        if (app.air_ship_addy == 0 && app.air_ship_obj_x == 0 && app.air_ship_obj_y == 0)
            return false;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        int leader = app.plyIdx, unit = StepUnit;
        if (SlideTo(ref app.air_ship_obj_x, app.gchr_x, app.gchr_object_x, app.ply_fmov_x, Direction.Left, Direction.Right)
            | SlideTo(ref app.air_ship_obj_y, app.gchr_y, app.gchr_object_y, app.ply_fmov_y, Direction.Up, Direction.Down))
            return true;
        app.air_ship_ofy = (short)Math.Clamp(app.air_ship_ofy + app.air_ship_addy, 0, Flight.Highest);
        if (app.air_ship_ofy == Flight.Highest)
        {
            app.air_ship_addy = 0;
            CelMoveCntSet(app);
        }
        else if (app.air_ship_ofy == 0)
            Land(app, leader);
        return true;

        bool SlideTo(ref short goal, short[] place, short[] target, int[] exact, int back, int ahead)
        {
            if (goal == 0)
                return false;
            var distance = goal - place[leader];
            if (distance != 0)
                app.gchr_muki[leader] = (sbyte)(distance > 0 ? ahead : back);
            target[leader] = place[leader] += (short)Math.Clamp(distance, -unit, unit);
            exact[leader] = place[leader] << 16;
            if (place[leader] == goal)
                goal = 0;
            return goal != 0;
        }
    }

    void Land(GameLib app, int leader)
    {
        const int Ship = 1, Airship = 2;
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        var isShip = flags[Flg.Vehicle] == Vehicle.Ship;
        if (!isShip && !airship_oriru_chk(app, 0))
        {
            app.air_ship_addy = Flight.Climbs;
            return;
        }
        app.air_ship_addy = 0;
        var (place, vehicle) = isShip ? (Hensu.ShipX, Ship) : (Hensu.AirshipX, Airship);
        AskForEvent(app, isShip ? EventKind.LeaveShip : EventKind.LeaveAirship);
        app.gchr_x[vehicle] = app.gchr_object_x[vehicle] = variables[place] = app.gchr_x[leader];
        app.gchr_y[vehicle] = app.gchr_object_y[vehicle] = variables[place + 1] = app.gchr_y[leader];
        world_ride_pos_set(app, vehicle - 1, 0, variables[place]);
        world_ride_pos_set(app, vehicle - 1, 1, variables[place + 1]);
        if (!isShip)
        {
            var ride = flags[Flg.Vehicle];
            flags[Flg.Vehicle] = Vehicle.OnFoot;
            map_bgm_req_set(app);
            flags[Flg.Vehicle] = ride;
            CelMoveCntSet(app, false);
        }
        encounter_init(app);
    }
}
